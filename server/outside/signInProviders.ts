import { createHash, randomBytes } from "node:crypto";
import { keepNewest } from "../core/keepNewest";

export type Provider = "weixin" | "google" | "apple";

/** Somebody's account at a provider. */
interface ProviderAccount {
  provider: Provider;
  openid: string;
  nickName: string;
  /** Providers return verified e-mail addresses only. */
  email: string;
}

const credentials = new Map<string, ProviderAccount>();
const mostCredentials = 1000;

/** What a provider does when its user agrees: it gives the phone a credential that names the account. */
export function signInAt(provider: Provider, { nickName, email }: Pick<ProviderAccount, "nickName" | "email">) {
  const openid = createHash("sha256").update(`${provider}:${nickName}`).digest("hex").slice(0, 24);
  const credential = randomBytes(24).toString("base64url");
  keepNewest(credentials, credential, { provider, openid, nickName, email }, mostCredentials);
  return { openid, credential };
}

/** The account that a credential names, if the provider has issued it. */
export function accountOf(provider: Provider, credential: unknown): ProviderAccount | undefined {
  const account = credentials.get(String(credential));
  return account?.provider === provider ? account : undefined;
}
