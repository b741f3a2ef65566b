import { randomBytes, scryptSync, timingSafeEqual } from "node:crypto";
import { collection } from "../core/records";
import { controls } from "../standIn/controls";
import { exampleUser, people } from "./seed";
import type { User } from "./types";

export type { User };

interface Token {
  token: string;
  userId: number;
  kind: "access" | "refresh";
  expires: number;
}

export const users = collection<User>("users", "userId", () => [exampleUser, ...people].map((person) => ({ ...person })));
const tokens = collection<Token>("tokens", "token");

const refreshTokenDays = 60;

function issue(userId: number, kind: Token["kind"], seconds: number): string {
  const token = randomBytes(24).toString("base64url");
  tokens.add({ token, userId, kind, expires: Date.now() + seconds * 1000 });
  return token;
}

const accessToken = (userId: number) => issue(userId, "access", controls.tokenSeconds);

/** What a successful login answers beside `code`. */
export function startSession(user: User) {
  for (const old of tokens.filter((token) => token.expires < Date.now())) tokens.remove(old.token);
  return { access_token: accessToken(user.userId), refresh_token: issue(user.userId, "refresh", refreshTokenDays * 86_400) };
}

function holder(text: string, kind: Token["kind"]): User | undefined {
  const token = tokens.get(text);
  return token?.kind === kind && token.expires > Date.now() ? users.get(token.userId) : undefined;
}

export const userOfToken = (token: string) => holder(token, "access");

/** A new access token; the app keeps its refresh token. */
export function renewSession(refreshToken: string): string | undefined {
  const user = holder(refreshToken, "refresh");
  return user && accessToken(user.userId);
}

export function hashPassword(password: string): string {
  const salt = randomBytes(16);
  return `${salt.toString("hex")}:${scryptSync(password, salt, 32).toString("hex")}`;
}

export function passwordFits(user: User, password: unknown): boolean {
  const [salt, hash] = user.password?.split(":") ?? [];
  if (!salt || !hash || typeof password !== "string") return false;
  return timingSafeEqual(Buffer.from(hash, "hex"), scryptSync(password, Buffer.from(salt, "hex"), 32));
}

/** The app sends numbers as they were typed, with blanks, dashes or brackets. */
export const plainNumber = (phone: unknown) => String(phone ?? "").replace(/\D/g, "");

/** A number is the same with and without the zero that leads a call within a country. */
export const numberKey = (phone: unknown) => plainNumber(phone).replace(/^0/, "");

/** Without a calling code any country's number will do. */
export function findByPhone(phone: unknown, phoneCode?: unknown): User | undefined {
  const key = numberKey(phone);
  if (!key) return undefined;
  return users.find((user) => numberKey(user.phonenumber) === key && (phoneCode === undefined || user.phoneCode === phoneCode));
}

export const plainEmail = (email: unknown) =>
  String(email ?? "")
    .trim()
    .toLowerCase();

export function findByEmail(email: unknown): User | undefined {
  const address = plainEmail(email);
  return address ? users.find((user) => user.email === address) : undefined;
}

/** Everybody starts with a name and an avatar, which the profile page changes. */
export function addUser(known: Partial<User>): User {
  const user = users.add({ nickName: "", avatar: "", sex: "2", phonenumber: "", phoneCode: "", email: "", status: "0", ...known });
  return users.update(user.userId, {
    nickName: user.nickName || `Listener ${user.userId}`,
    avatar: user.avatar || `/media/avatars/${user.userId}.png`,
  })!;
}
