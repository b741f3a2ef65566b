import { delay } from "es-toolkit";
import type { InputOf, ReplyOf } from "@api/operation";
import { sessionApi } from "@api/session";
import { showToast } from "@/kit/dialogs";
import { type HttpResponse, HttpError, request } from "@/kit/http";
import { guardTopPage } from "@/kit/pages";
import { translate } from "@/locale";
import { serverNow, setServerClock } from "@/locale/serverClock";
import { settings } from "@/settings";
import { isCurrentUser, storage } from "@/storage";
import { clearedByRefusedRenewal, endSession } from "./endSession";
import { findEarlierAttempt, isUnique, noteAnswer, settleLostAnswer } from "./lostAnswer";
import type { ApiReply, RequestOptions } from "./types";

const refreshPath = sessionApi.refreshAccessToken.path;

/** One renewal at a time for the whole app; calls that meet the expiry meanwhile wait for it. */
let renewal: Promise<ApiReply> | undefined;

const refusals = new WeakSet<object>();

/** Whether a call failed because the server judged it and said no, rather than by a crash, the network or the session. */
export const isRefusal = (reason: unknown) => refusals.has(reason as object);

/** For a `catch`: a refused call brings nothing, and any other failure goes on. */
export function ifRefused(reason: unknown): undefined {
  if (!isRefusal(reason)) throw reason;
}

/**
 * Calls the app server. Resolves with the reply's body on success only; every failure has
 * shown its own toast before it rejects.
 */
export function apiRequest<Data = unknown, Row = unknown, Extra = unknown>(options: RequestOptions): Promise<ApiReply<Data, Row> & Extra> {
  // Created at once, since it belongs to the user of this moment.
  const call = new Call(options);
  const earlier = findEarlierAttempt(options);
  return (earlier ? earlier.then((reply) => reply ?? call.run()) : call.run()) as Promise<ApiReply<Data, Row> & Extra>;
}

function refreshAccessToken(refreshToken: string) {
  const { method, path } = sessionApi.refreshAccessToken;
  const data = { refresh_token: refreshToken } satisfies InputOf<typeof sessionApi.refreshAccessToken>;
  return apiRequest<unknown, unknown, ReplyOf<typeof sessionApi.refreshAccessToken>>({ url: path, method, data });
}

class Call {
  private retries = 0;
  private replayed = false;
  /** An earlier attempt may have reached the server, and brought no answer. */
  private isUnanswered = false;
  private readonly userId = storage.get("user-id");
  private readonly sentAt = serverNow();
  private readonly openIfOnTop = guardTopPage();
  private sentToken: string | undefined;

  constructor(private readonly options: RequestOptions) {}

  /** Such a call must not be sent again with the next user's token, and its failure must not end that user's session. */
  private get hasUserLeft() {
    return Boolean(this.userId) && !isCurrentUser(this.userId);
  }

  async run(): Promise<ApiReply> {
    if (this.hasUserLeft) throw new Error(`${this.path} is dropped: its user has left`);
    const isOnline = navigator.onLine !== false;
    let response: HttpResponse<ApiReply>;
    try {
      response = await this.send();
    } catch (error) {
      this.isUnanswered ||= isOnline;
      return this.goOnWithoutAnswer(error, error instanceof HttpError);
    }
    setServerClock(response.date);
    return this.judge(response);
  }

  private goOnWithoutAnswer(reason: unknown, mayRetry = true): Promise<ApiReply> {
    if (mayRetry && this.mayRetry()) return this.retry();
    console.warn(`[request] ${this.path} got no answer`, reason);
    if (this.hasUserLeft) throw reason;
    if (isUnique(this.options) && this.isUnanswered) {
      return settleLostAnswer(this.options, this.sentAt, reason instanceof Error ? reason : new HttpError("request:fail empty answer"));
    }
    this.tell(translate("other.networkUnstable"));
    throw reason;
  }

  private tell(failure: string) {
    if (!this.options.isSilent) showToast(failure);
  }

  private send() {
    const { url, method = "get", data = {}, timeout } = this.options;
    const locale = storage.get("locale");
    const token = (this.sentToken = storage.get("userInfo"));
    return request<ApiReply>({
      url: settings.baseUrl + url,
      method,
      data,
      timeout: timeout || 10_000,
      headers: {
        "Content-Type": "application/json;charset=UTF-8",
        ...(locale && locale !== "zh-Hans" && { "Accept-Language": locale }),
        ...(token && url !== refreshPath && { authorization: token }),
      },
    });
  }

  private get changesSomething() {
    return (this.options.repeat ?? "reads") !== "reads";
  }

  private mayRetry() {
    return this.options.repeat !== "once" && this.retries < (this.options.MAX_RETRIES ?? 3);
  }

  private async retry(): Promise<ApiReply> {
    this.retries += 1;
    const pause = 1000 * 2 ** this.retries;
    console.info(`[request] ${this.path} again in ${pause} ms, retry ${this.retries}`);
    await delay(pause);
    return this.run();
  }

  /** For the log: without the query, and without an e-mail address. */
  private get path() {
    return this.options.url.split("?")[0]!.replace(/[^/]*(@|%40)[^/]*/g, "<e-mail>");
  }

  private judge({ status, data: body }: HttpResponse<ApiReply>): ApiReply | Promise<ApiReply> {
    const isGood = status === 200 && Number(body?.code) === 200;
    // The next user must not see what was read for the last one. What was changed for them is still theirs to note.
    if (this.hasUserLeft && !(isGood && this.changesSomething)) throw body;
    if (isGood) {
      noteAnswer(this.options, body);
      return body.rows === null ? { ...body, rows: [] } : body;
    }
    // An error page comes from a gateway that has lost the server.
    const isErrorPage = status >= 500 && !body?.code;
    if (status === 204 || isErrorPage) this.isUnanswered = true;
    if (status === 204 || (isErrorPage && isUnique(this.options))) return this.goOnWithoutAnswer(body, status === 204);
    if (body?.code === 401) return this.renew(body);
    if (body?.code === 404) {
      showToast("请求地址不存在...", { duration: 2000, icon: "default" });
      throw body;
    }
    console.warn(`[request] ${this.path} refused`, status, body?.code, body?.msg);
    // An error page is a text.
    if (isUnique(this.options) && this.isUnanswered) return settleLostAnswer(this.options, this.sentAt, Object(body));
    if (status === 200 && body?.code && this.options.url !== refreshPath) refusals.add(body);
    // A refused renewal is reported by the call that needed it.
    if (body?.msg && this.options.url !== refreshPath) this.tell(body.msg);
    throw body;
  }

  /** The access token has expired: renew it once for all, then send this call once more. */
  private async renew(body: ApiReply): Promise<ApiReply> {
    if (this.replayed || this.options.url === refreshPath) throw body;
    if (renewal) {
      await renewal;
      return this.replay();
    }
    const token = storage.get("userInfo");
    // The renewal ended before this answer came.
    if (token && token !== this.sentToken) return this.run();
    const refreshToken = storage.get("refresh_token");
    if (!refreshToken) {
      console.info(`[request] ${this.path} needs a login`);
      if (this.userId) endSession();
      // A visitor who has left the page for one that needs no login stays there.
      else this.openIfOnTop(() => endSession());
      throw body;
    }
    return this.renewAndReplay(refreshToken, body);
  }

  private async renewAndReplay(refreshToken: string, expired: ApiReply): Promise<ApiReply> {
    // On a slow network somebody may have logged in anew meanwhile.
    const isSameSession = () => storage.get("refresh_token") === refreshToken;
    renewal = refreshAccessToken(refreshToken).then((reply) => {
      if (reply.code !== 200) throw expired;
      if (isSameSession()) storage.set("userInfo", reply.access_token);
      return reply;
    });
    try {
      await renewal;
      return await this.replay();
    } catch (reason) {
      if (!isSameSession()) throw reason;
      if (reason === expired) {
        endSession();
      } else if (this.endsSession(reason)) {
        showToast(translate("other.loginExpired"));
        endSession(...((reason as ApiReply).code === 401 ? [] : clearedByRefusedRenewal));
      }
      throw reason;
    } finally {
      renewal = undefined;
    }
  }

  private endsSession(reason: unknown): boolean {
    const code = (reason as ApiReply)?.code;
    // After a renewal that succeeded, any refusal but another 401 is the call's own business.
    if (this.replayed) return code === 401;
    // A server out of reach has refused nothing: the refresh token may serve once the network is back.
    return typeof code === "number";
  }

  private replay() {
    this.replayed = true;
    return this.run();
  }
}
