import { type UploadedFile, upload } from "@api/upload";
import { removeFile } from "@/kit/files";
import { type HttpTask, parseBody } from "@/kit/http";
import { downloadFile, uploadFile } from "@/kit/transfer";
import { settings } from "@/settings";
import { isLoggedIn, storage } from "@/storage";
import { getUserProfile } from "./users";

class TokenExpired extends Error {}

/** Sends a file of the phone to the app server and returns its address there. Callers decide what a failure shows. */
export function uploadToServer(path: string, onProgress?: (percent: number) => void): HttpTask<string> {
  const task = uploadFile({
    url: settings.baseUrl + upload.path,
    path,
    headers: { Authorization: storage.get("userInfo") },
    onProgress,
  });
  return Object.assign(
    task.then(({ data }) => addressIn(data)),
    { abort: task.abort },
  );
}

function addressIn(reply: string): string {
  const body = parseBody(reply);
  if (typeof body === "string") throw new Error("解析上传响应失败");
  const { url, code } = (body ?? {}) as Partial<UploadedFile> & { code?: number };
  if (url) return url;
  throw new (code === 401 ? TokenExpired : Error)("上传响应中未包含文件URL");
}

/** A job's result may arrive after the token has expired. An upload doesn't renew the token, but any other call does. */
async function uploadWithRenewal(path: string): Promise<string> {
  try {
    return await uploadToServer(path);
  } catch (error) {
    if (!(error instanceof TokenExpired) || !isLoggedIn()) throw error;
    await getUserProfile();
    return uploadToServer(path);
  }
}

/** Copies a file from elsewhere to the app server. */
export async function downloadAndUpload(url: string): Promise<string> {
  try {
    const { status, path } = await downloadFile({ url });
    if (status !== 200) throw new Error(`下载失败，状态码: ${status}`);
    return await uploadWithRenewal(path).finally(() => removeFile(path));
  } catch (error) {
    console.warn("[upload] a file could not be copied to the server", error);
    throw error;
  }
}
