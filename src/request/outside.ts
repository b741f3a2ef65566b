import { isPlainObject } from "es-toolkit";
import { showToast } from "@/kit/dialogs";
import { HttpError, type HttpResponse, type HttpTask, request } from "@/kit/http";

/** What the clients of the outside services share. They have keys of their own and never see the app's access token. */

type OutsideRequest = Parameters<typeof request>[0];

export const sendOutside = <Body>(options: OutsideRequest): HttpTask<HttpResponse<Body>> =>
  request<Body>({ method: "POST", ...options, headers: { "Content-Type": "application/json", ...options.headers } });

export const isNetworkFailure = (failure: unknown) => failure instanceof HttpError;

export const showNetworkWavering = () => showToast("检测到网络波动，请检查您的网络", { duration: 2000 });

function showQuietFailure(failure: unknown) {
  if (isNetworkFailure(failure)) showNetworkWavering();
  else showToast("未知异常", { duration: 2000 });
}

/**
 * Resolves with the reply's body whatever its HTTP status, an empty record for a body that is none.
 * Without a reply it shows the failure and resolves with undefined.
 */
export async function callOutside<Body extends object>(options: OutsideRequest, showFailure = showQuietFailure) {
  try {
    const { data } = await sendOutside(options);
    return (isPlainObject(data) ? data : {}) as Partial<Body>;
  } catch (failure) {
    console.warn(`[outside] ${options.url} got no answer`, failure);
    showFailure(failure);
    return undefined;
  }
}
