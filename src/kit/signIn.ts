import { definePort } from "./port";

/** Third-party sign-in, as the system offers it. */

export type SignInProvider = "weixin" | "google" | "apple";

export interface SignInResult {
  authResult: {
    /** The proof that the user has agreed; the app server checks it with the provider. */
    access_token: string;
    openid: string;
  };
}

/** What a provider tells of its user. */
export interface ProviderUser {
  openId: string;
  unionid?: string;
  nickName?: string;
  email?: string;
  avatarUrl?: string;
  /** Apple's signed proof of who the user is. */
  identityToken?: string;
}

interface SignIn {
  /** The providers that this phone can ask. */
  providers(): Promise<SignInProvider[]>;
  /** Shows the provider's own sheet. Rejects with a `SignInError` when the user or the provider refuses. */
  logIn(provider: SignInProvider): Promise<SignInResult>;
  /** The profile of the user who has just signed in. */
  userInfo(provider: SignInProvider): Promise<{ userInfo: ProviderUser }>;
}

export class SignInError extends Error {
  override name = "SignInError";
  constructor(
    message: string,
    readonly code?: number,
  ) {
    super(message);
  }
}

export const signIn = definePort<SignIn>("sign-in");
