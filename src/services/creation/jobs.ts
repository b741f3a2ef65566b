/*
 * Teaches one shared queue how to submit and poll pictures, lip syncs and videos made from images.
 * Each service turns a reply into progress and a result, where undefined means still running, null
 * means failed and a reply means done; a poll without a reply gives no such pair. Callers either
 * queue a job with callbacks or use the promise of `runJob`, which also cancels the job once it is
 * no longer wanted.
 */
import { watch } from "vue";
import type { ImageJobReply } from "@api/imageJobs";
import { showToast } from "@/kit/dialogs";
import {
  type VideoJobReply,
  klingGenerateLipSync,
  queryImageToVideoTask,
  queryLipSyncTask,
  submitImageToVideoTask,
} from "@/request/kling-lipsync";
import {
  type ImageJobParams,
  imageJobRefusalText,
  isImageJobSucceeded,
  queryTextToImageJob,
  submitTextToImageJob,
} from "@/request/music-create/imageJobs";
import { type JobService, TaskManager, type TypesOf } from "./taskManager";

const textToImage: JobService<ImageJobParams, ImageJobReply, ImageJobReply> = {
  submit: async (params) => (await submitTextToImageJob(params))?.JobId,

  async query(jobId) {
    const reply = await queryTextToImageJob(jobId);
    if (!reply) return reply === null ? "unknown" : undefined;
    // Status 5 alone isn't success: with just a blank address in ResultImage, the reply falls
    // through to the last line and ends as null.
    if (isImageJobSucceeded(reply)) return { progress: reply, result: reply };
    const status = reply.JobStatusCode;
    const refusal = status === "5" && imageJobRefusalText(reply);
    if (refusal) showToast(refusal, { duration: 3000 });
    // A reply without a status ends the job as well, instead of leaving it to be polled on; "2"
    // gives undefined and goes on.
    return { progress: reply, result: !status || status === "4" || status === "5" ? null : undefined };
  },
};

/**
 * Both video services answer in one shape, so they differ just in the two functions passed in.
 * Progress is the reply's data, the result the whole reply.
 */
const videoJobs = <Param>(
  submitTask: (param: Param) => Promise<VideoJobReply | undefined>,
  queryTask: (remoteTaskId: string) => Promise<VideoJobReply | null | undefined>,
): JobService<Param, VideoJobReply["data"], VideoJobReply> => ({
  submit: async (param) => (await submitTask(param))?.request_id,

  async query(remoteTaskId) {
    const reply = await queryTask(remoteTaskId);
    if (!reply) return reply === null ? "unknown" : undefined;
    const status = reply.data?.task_status;
    if (status === "succeed") return { progress: reply.data, result: reply };
    return { progress: reply.data, result: !status || status === "failed" ? null : undefined };
  },
});

const lipSync = videoJobs(klingGenerateLipSync, queryLipSyncTask);
const imageToVideo = videoJobs(submitImageToVideoTask, queryImageToVideoTask);

const services = { textToImage, lipSync, imageToVideo };

/** The app's one queue of picture and video jobs. Nothing in it outlives a restart. */
export const taskManager = new TaskManager(services);
/**
 * Bound, because a method taken off its object would lose `this`.
 */
export const managerAddTaskList = taskManager.addTaskList.bind(taskManager);

type Services = typeof services;

export interface JobOptions {
  /** Reactive. When it turns false, the job leaves its queue. */
  isWanted(): boolean;
  /** At every poll of the running job. */
  onProgress?(): void;
  /**
   * Stays with the queued task: `end` takes the result alone, so the promise doesn't hand it back.
   */
  idInfo?: unknown;
}

/** A queued job as a promise. Resolves with null when the job has failed or is no longer wanted. */
export function runJob<Mode extends keyof Services>(
  mode: Mode,
  param: TypesOf<Services[Mode]>["param"],
  { isWanted, onProgress, idInfo }: JobOptions,
) {
  return new Promise<TypesOf<Services[Mode]>["result"] | null>((resolve) => {
    // The queue has to call back after this call returns, as `end` needs `stopWatching` from the
    // next statement.
    const id = managerAddTaskList(mode, param, end, onProgress, idInfo);
    // `watch` reacts to a change, so `isWanted` must still be true when the job is queued.
    const stopWatching = watch(isWanted, () => {
      taskManager.cancelTask(id);
      // A cancelled task doesn't call back, so the promise must be settled here.
      end(null);
    });

    function end(result: TypesOf<Services[Mode]>["result"] | null) {
      stopWatching();
      resolve(result);
    }
  });
}
