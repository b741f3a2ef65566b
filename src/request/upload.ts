import { type UploadedFile, upload } from "@api/upload";
import { removeFile } from "@/kit/files";
import { type HttpTask, parseBody } from "@/kit/http";
import { downloadFile, uploadFile } from "@/kit/transfer";
import { settings } from "@/settings";
import { isCurrentUser, isLoggedIn, storage } from "@/storage";
import { getUserProfile } from "./users";

class TokenExpired extends Error {}

/** Sends a file of the phone to the app server and returns its address there. Callers decide what a failure shows. */
export function uploadToServer(path: string, onProgress?: (percent: number) => void): HttpTask<string> {
  const userId = storage.get("user-id");
  const send = () =>
    uploadFile({ url: settings.baseUrl + upload.path, path, headers: { Authorization: storage.get("userInfo") }, onProgress });
  let task = send();
  let isAborted = false;

  async function sendAgainIfExpired(error: unknown) {
    const isWanted = () => !isAborted && isLoggedIn() && isCurrentUser(userId);
    if (!(error instanceof TokenExpired) || !isWanted()) throw error;
    // Uploads bypass the request layer, which renews the token: any call through it will do.
    await getUserProfile();
    if (!isWanted()) throw error;
    task = send();
    return addressIn(await task);
  }

  function abort() {
    isAborted = true;
    task.abort();
  }

  return Object.assign(task.then(addressIn).catch(sendAgainIfExpired), { abort });
}

function addressIn({ data }: { data: string }): string {
  const body = parseBody(data);
  if (typeof body === "string") throw new Error("解析上传响应失败");
  const { url, code } = (body ?? {}) as Partial<UploadedFile> & { code?: number };
  if (url) return url;
  throw new (code === 401 ? TokenExpired : Error)("上传响应中未包含文件URL");
}

/** Copies a file from elsewhere to the app server. */
export async function downloadAndUpload(url: string): Promise<string> {
  try {
    const { status, path } = await downloadFile({ url });
    if (status !== 200) throw new Error(`下载失败，状态码: ${status}`);
    return await uploadToServer(path).finally(() => removeFile(path));
  } catch (error) {
    console.warn("[upload] a file could not be copied to the server", error);
    throw error;
  }
}
