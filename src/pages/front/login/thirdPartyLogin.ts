import { request } from "@/kit/http";
import { type SignInProvider, SignInError, signIn } from "@/kit/signIn";
import type { MessageKey } from "@/locale";
import { loginByApple, loginByGoogle, loginByWx } from "@/request/session";
import type { Tokens } from "@api/session";
import { settings } from "@/settings";
import { downloadAndUpload } from "@/request/upload";

export type ThirdParty = "wx" | "google" | "apple";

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

async function wx() {
  const { access_token, openid } = await oauthLogin("weixin");
  const { data: user } = await request<MessagingUser>({
    url: `${settings.messagingPlatformUrl}/sns/userinfo`,
    headers: { "content-type": "application/x-www-form-urlencoded" },
    data: { access_token, openid },
  });
  if (!user.openid) throw new SignInError("The messaging platform doesn't know the user");
  return loginByWx({
    openid: user.openid,
    nickName: user.nickname,
    // The last part of the address is the picture's size; 0 is the full one.
    avatar: user.headimgurl.replace(/\/\d+$/, "/0"),
    sex: user.sex,
    accessToken: access_token,
  });
}

async function google() {
  const { access_token } = await oauthLogin("google");
  const { openId, unionid, nickName, email, avatarUrl } = (await signIn.use().userInfo("google")).userInfo;
  return loginByGoogle({
    authResult: { openid: openId, unionid, accessToken: access_token },
    userInfo: { nickName, email, ...(avatarUrl && { avatarUrl: await downloadAndUpload(avatarUrl) }) },
  });
}

async function apple() {
  await oauthLogin("apple");
  return loginByApple((await signIn.use().userInfo("apple")).userInfo);
}

/** Third-party login: the provider authenticates the user, and the app server verifies its token. */
export const thirdPartyLogin: Record<ThirdParty, () => Promise<Tokens>> = { wx, google, apple };

/** The toast for a failed or cancelled login. */
export function failureText(provider: ThirdParty, error: unknown): MessageKey {
  const { code, message = "" } = (error ?? {}) as Partial<SignInError>;
  if (provider === "wx") return "auth.wxError";
  if (provider === "google" && (code === -1002 || message.includes("12500"))) return "other.googleLoginUnavailable";
  return "other.loginFailedRetry";
}
