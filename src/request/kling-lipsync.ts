import { escapeValue } from "@/kit/url";
import { settings } from "@/settings";
import { callOutside, showNetworkWavering } from "./outside";
import { getKlingToken } from "./serviceKeys";

export interface VideoJobReply {
  /** 0 is success. */
  code?: number;
  request_id?: string;
  /** `task_status` ends as "succeed" or "failed". */
  data?: { task_status?: string; task_result?: { videos?: { id: string; url: string }[] } };
}

export interface ImageToVideoParams {
  model_name: "kling-v3";
  mode: "pro";
  /** In seconds. */
  duration: 5 | 10;
  prompt: string;
  negative_prompt?: string;
  cfg_scale: number;
  /** The address of the source picture. */
  image: string;
}

const lipSyncPath = "/v1/videos/advanced-lip-sync";
const imageToVideoPath = "/v1/videos/image2video";

async function lipSyncAuthorization() {
  const reply = await getKlingToken().catch((error: unknown) => console.warn("[lip-sync] no token", error));
  return reply?.data ? `Bearer ${reply.data}` : undefined;
}

/** Every call takes a fresh token. Resolves with undefined after a toast when there is no token or no reply. */
async function callVideoAi(method: "GET" | "POST", path: string, data?: Record<string, unknown>) {
  const Authorization = await lipSyncAuthorization();
  if (!Authorization) return void showNetworkWavering();
  return callOutside<VideoJobReply>({ url: settings.lipSyncBaseUrl + path, method, headers: { Authorization }, data });
}

/** Resolves with null when the service answers with an error. */
async function queryTask(path: string, remoteTaskId: string) {
  const reply = await callVideoAi("GET", `${path}/${escapeValue(remoteTaskId)}`);
  return reply && (reply.code === 0 ? reply : null);
}

export const klingGenerateLipSync = (body: Record<string, unknown>) => callVideoAi("POST", lipSyncPath, body);
export const queryLipSyncTask = (remoteTaskId: string) => queryTask(lipSyncPath, remoteTaskId);

export const submitImageToVideoTask = (params: ImageToVideoParams) => callVideoAi("POST", imageToVideoPath, { ...params });
export const queryImageToVideoTask = (remoteTaskId: string) => queryTask(imageToVideoPath, remoteTaskId);
