import type { ImageJobReply } from "@api/imageJobs";
import { showToast } from "@/kit/dialogs";
import { type LipSyncReply, klingGenerateLipSync, queryLipSyncTask } from "@/request/kling-lipsync";
import {
  type ImageJobParams,
  imageJobRefusalText,
  isImageJobSucceeded,
  queryTextToImageJob,
  submitTextToImageJob,
} from "@/request/music-create/imageJobs";
import { type JobService, TaskManager } from "./taskManager";

const textToImage: JobService<ImageJobParams, ImageJobReply, ImageJobReply> = {
  submit: async (params) => (await submitTextToImageJob(params))?.JobId,

  async query(jobId) {
    const reply = await queryTextToImageJob(jobId);
    if (!reply) return reply === null ? "unknown" : undefined;
    if (isImageJobSucceeded(reply)) return { progress: reply, result: reply };
    const status = reply.JobStatusCode;
    const refusal = status === "5" && imageJobRefusalText(reply);
    if (refusal) showToast(refusal, { duration: 3000 });
    return { progress: reply, result: !status || status === "4" || status === "5" ? null : undefined };
  },
};

const lipSync: JobService<Record<string, unknown>, LipSyncReply["data"], LipSyncReply> = {
  submit: async (body) => (await klingGenerateLipSync(body))?.request_id,

  async query(remoteTaskId) {
    const reply = await queryLipSyncTask(remoteTaskId);
    if (!reply) return reply === null ? "unknown" : undefined;
    const status = reply.data?.task_status;
    if (status === "succeed") return { progress: reply.data, result: reply };
    return { progress: reply.data, result: !status || status === "failed" ? null : undefined };
  },
};

/** The app's one queue of picture and lip-sync jobs. Nothing in it outlives a restart. */
export const taskManager = new TaskManager({ textToImage, lipSync });

export const managerAddTaskList = taskManager.addTaskList.bind(taskManager);
