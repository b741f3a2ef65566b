import type { ImageJobBody, ImageJobReply } from "@api/imageJobs";
import { showToast } from "@/kit/dialogs";
import { type MessageKey, translate } from "@/locale";
import { serverNow } from "@/locale/serverClock";
import { settings } from "@/settings";
import { callOutside } from "../outside";
import { imageApiAuthorization } from "./signature";

export interface ImageJobParams {
  prompt: string;
  /** "width:height" in pixels. */
  size?: string;
  /** 1 lets the service revise the prompt. */
  revise?: 0 | 1;
  /** 1 adds the service's logo. */
  logo_add?: 0 | 1;
  /** Addresses of reference pictures. */
  images?: string[];
}

const errorTexts = new Map<string | undefined, MessageKey>([
  ["ResourceUnavailable.LowBalance", "other.imageGenLowBalance"],
  ["ResourceUnavailable.InArrears", "other.imageGenLowBalance"],
  ["ResourceUnavailable.StopUsing", "other.imageGenServiceStopped"],
  ["ResourceUnavailable.NotExist", "other.imageGenServiceNotExist"],
  ["AuthFailure.UnauthorizedOperation", "other.imageGenUnauthorized"],
  ["RequestLimitExceeded.JobNumExceed", "other.imageGenJobNumExceed"],
  ["OperationDenied.TextIllegalDetected", "other.imageGenTextIllegal"],
  ["OperationDenied.ImageIllegalDetected", "other.imageGenImageIllegal"],
]);

/** Resolves with null when the service answers with an error, and with undefined when it doesn't answer. Both show a toast. */
async function imageApiRequest(action: string, body: object, clock = serverNow): Promise<ImageJobReply | null | undefined> {
  const data = JSON.stringify(body);
  const timestamp = Math.floor(clock() / 1000);
  // "Host" is signed too, but only the browser may set it.
  const headers = {
    Authorization: imageApiAuthorization(data, timestamp),
    "X-TC-Action": action,
    "X-TC-Version": "2022-12-29",
    "X-TC-Timestamp": String(timestamp),
    "X-TC-Region": "ap-guangzhou",
  };
  const answer = await callOutside<ImageJobReply & { Response: ImageJobReply }>({ url: settings.imageApiUrl, headers, data });
  const reply = answer?.Response ?? answer;
  if (!reply?.Error) return reply;

  const { Code, Message } = reply.Error;
  // The server's clock may have stood still while the phone slept.
  if (Code === "AuthFailure.SignatureExpire" && clock === serverNow) return imageApiRequest(action, body, Date.now);
  const key = errorTexts.get(Code);
  showToast(key ? translate(key) : Message || translate("other.generationFailed"), { duration: 3000 });
  console.warn(`[pictures] ${action} refused`, Code, Message);
  return null;
}

export function submitTextToImageJob({ prompt, size, revise = 0, logo_add = 1, images }: ImageJobParams) {
  const body: ImageJobBody = { Prompt: prompt, Resolution: size || "1024:1024", Revise: revise, LogoAdd: logo_add };
  return imageApiRequest("SubmitTextToImageJob", images?.length ? { ...body, Images: images } : body);
}

export const queryTextToImageJob = (jobId: string) => imageApiRequest("QueryTextToImageJob", { JobId: jobId });

const textsOf = (list: unknown) => (Array.isArray(list) ? list.filter((entry) => typeof entry === "string") : []);

export const isImageJobSucceeded = (reply: ImageJobReply) =>
  reply.JobStatusCode === "5" &&
  !reply.JobErrorCode &&
  !textsOf(reply.ResultDetails).some((detail) => detail.startsWith("FailedOperation.")) &&
  textsOf(reply.ResultImage).some((address) => address.trim());

/** Why the service refused a job, when it says so. */
export function imageJobRefusalText(reply: ImageJobReply): string | undefined {
  const detail = textsOf(reply.ResultDetails).find((text) => /TextIllegal|ImageIllegal/.test(text));
  return detail && translate(detail.includes("TextIllegal") ? "other.imageGenTextIllegal" : "other.imageGenImageIllegal");
}
