/*
 * Simulates signing in with an outside provider. The phone's owner is asked first; only consent
 * reaches the server, which issues a credential and an openid for the owner's details. These are
 * remembered by provider, because the user's profile is requested in a separate call that has to
 * come after the login.
 */
import { type ProviderUser, type SignInProvider, SignInError, type SignInResult, signIn } from "@/kit/signIn";
import { systemText } from "./language";
import { phone } from "./phone";
import { askSystem } from "./systemSheet";

const nameOf = (provider: SignInProvider) => ({ weixin: systemText("WeChat", "微信"), google: "Google", apple: "Apple" })[provider];

/** The phone's owner, as the providers know them. */
const owner = { nickName: "Mira Berg", email: "mira.berg@mail.example" };
const portrait = "/media/accounts/mira.jpg";

type Answer = "agreed" | "cancelled" | "unanswered" | "unavailable";

/**
 * Dismissing the sheet counts as cancelling. The choice of an unreachable service is offered for
 * Google alone, which the error for it relies on.
 */
function ask(provider: SignInProvider) {
  const name = nameOf(provider);
  return askSystem<Answer>({
    kind: "sheet",
    title: systemText(`Sign in with ${name}`, `使用${name}登录`),
    text: systemText("VornelMusic will see your name and picture.", "VornelMusic 将获得您的昵称和头像。"),
    options: [
      { label: systemText(`Continue as ${owner.nickName}`, `以 ${owner.nickName} 的身份继续`), value: "agreed", tone: "primary" },
      { label: systemText(`${name} doesn't answer`, `${name}没有响应`), value: "unanswered" },
      ...(provider === "google"
        ? [{ label: systemText("Google can't be reached from here", "这里无法连接 Google"), value: "unavailable" } as const]
        : []),
      { label: systemText("Cancel", "取消"), value: "cancelled", tone: "quiet" },
    ],
    cancelValue: "cancelled",
  });
}

/**
 * Expects an answer other than "agreed". What is left after the first two cases is "unavailable",
 * so the messages can name Google outright. iOS gets a code of its own, while Android has the
 * number in the message and passes no code.
 */
function refusal(provider: SignInProvider, answer: Answer): SignInError {
  if (answer === "cancelled") return new SignInError(`${provider}: cancelled by the user`, -2);
  if (answer === "unanswered") return new SignInError(`${provider}: no answer`, -1);
  return phone.platform === "ios" ? new SignInError("google: unavailable", -1002) : new SignInError("google: 12500");
}

/** Lets the phone's owner sign in with accounts elsewhere, refuse, or meet a provider that fails. */
export function installSignIn() {
  // Lives as long as this installation and isn't saved, so after a reload the profile needs a new
  // login. A second login with the same provider replaces the first.
  const signedIn = new Map<SignInProvider, SignInResult["authResult"]>();

  signIn.install({
    providers: async () => (phone.platform === "ios" ? ["weixin", "google", "apple"] : ["weixin", "google"]),

    async logIn(provider) {
      const answer = await ask(provider);
      // Throwing here leaves an earlier login with this provider in place, since the map is
      // written only after the server has answered.
      if (answer !== "agreed") throw refusal(provider, answer);
      const response = await fetch(`/outside/sign-in/${provider}`, {
        method: "POST",
        headers: { "Content-Type": "application/json" },
        body: JSON.stringify(owner),
      });
      const { credential, openid }: { credential: string; openid: string } = await response.json();
      // The one credential serves twice: as the access token here, and as the identity token in
      // the profile of providers other than Google.
      const authResult = { access_token: credential, openid };
      signedIn.set(provider, authResult);
      return { authResult };
    },

    async userInfo(provider) {
      const account = signedIn.get(provider);
      if (!account) throw new SignInError(`${provider}: nobody has signed in`);
      const userInfo: ProviderUser = { openId: account.openid, ...owner };
      // Google's profile carries a portrait and a unionid equal to the openid. The others get the
      // identity token instead and no picture.
      if (provider === "google") return { userInfo: { ...userInfo, unionid: account.openid, avatarUrl: portrait } };
      return { userInfo: { ...userInfo, identityToken: account.access_token } };
    },
  });
}
