/*
 * Takes a user through a third-party sign-in and prepares the matching login request. Each
 * provider's function first authenticates through `oauthLogin`, then collects the profile and
 * returns a closure. The login goes to the app server when the caller runs that closure, not
 * before. `failureText` turns whatever was thrown on the way into a message key.
 */
import { request } from "@/kit/http";
import { type SignInProvider, SignInError, signIn } from "@/kit/signIn";
import type { MessageKey } from "@/locale";
import { loginByApple, loginByGoogle, loginByWx } from "@/request/session";
import type { Tokens } from "@api/session";
import { settings } from "@/settings";
import { downloadAndUpload } from "@/request/upload";

export type ThirdParty = "wx" | "google" | "apple";
type SendLogin = () => Promise<Tokens>;

async function oauthLogin(provider: SignInProvider) {
  const phone = signIn.use();
  if (!(await phone.providers()).includes(provider)) throw new SignInError(`This phone doesn't offer ${provider}`);
  return (await phone.logIn(provider)).authResult;
}

interface MessagingUser {
  openid?: string;
  nickname: string;
  headimgurl: string;
  sex: number;
}

/**
 * The profile comes over HTTP with the token and `openid` of the sign-in, where the other two
 * providers ask the phone's sign-in service.
 */
async function wx(): Promise<SendLogin> {
  const { access_token, openid } = await oauthLogin("weixin");
  const { data: user } = await request<MessagingUser>({
    url: `${settings.messagingPlatformUrl}/sns/userinfo`,
    headers: { "content-type": "application/x-www-form-urlencoded" },
    data: { access_token, openid },
  });
  // A reply without an `openid` holds no user to log in, so it ends here, before the avatar's
  // address is read.
  if (!user.openid) throw new SignInError("The messaging platform doesn't know the user");
  const account = {
    openid: user.openid,
    nickName: user.nickname,
    // The last part of the address is the picture's size; 0 is the full one.
    avatar: user.headimgurl.replace(/\/\d+$/, "/0"),
    sex: user.sex,
    accessToken: access_token,
  };
  return () => loginByWx(account);
}

async function google(): Promise<SendLogin> {
  const { access_token } = await oauthLogin("google");
  const { openId, unionid, nickName, email, avatarUrl } = (await signIn.use().userInfo("google")).userInfo;
  // The picture is transferred before the closure exists, so a rejected transfer means that no
  // login is sent. Without an avatar the spread adds no key.
  const userInfo = { nickName, email, ...(avatarUrl && { avatarUrl: await downloadAndUpload(avatarUrl) }) };
  return () => loginByGoogle({ authResult: { openid: openId, unionid, accessToken: access_token }, userInfo });
}

async function apple(): Promise<SendLogin> {
  await oauthLogin("apple");
  const { userInfo } = await signIn.use().userInfo("apple");
  return () => loginByApple(userInfo);
}

/** Lets the provider authenticate the user. Returns the login itself, for which the app server verifies the provider's token. */
export const thirdPartyLogin: Record<ThirdParty, () => Promise<SendLogin>> = { wx, google, apple };

/** The toast for a failed or cancelled login. */
export function failureText(provider: ThirdParty, error: unknown): MessageKey {
  // Anything can be thrown: null becomes an empty object, and a missing message an empty text, so
  // `includes` can't fail on them.
  const { code, message = "" } = (error ?? {}) as Partial<SignInError>;
  if (provider === "wx") return "auth.wxError";
  if (provider === "google" && (code === -1002 || message.includes("12500"))) return "other.googleLoginUnavailable";
  return "other.loginFailedRetry";
}
