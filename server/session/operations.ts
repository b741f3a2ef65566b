/*
 * Lets people prove who they are by a code, a password or a provider's credential, and answers
 * with a session. A handler brings the number or address into its plain form, looks up the user,
 * has the codes checked and then changes the user records or starts a session. Checking a code
 * uses it up, so refusals that the user can put right, such as a missing password, come before it.
 * The helpers count on `refuse` never returning: the code after it takes the checked value for
 * granted.
 */
import { sessionApi } from "@api/session";
import { creditInviter } from "../activities/draws";
import { implement } from "../core/implement";
import { type Call, Refusal, field, ownFile, refuse } from "../core/operation";
import { type Provider, accountOf } from "../outside/signInProviders";
import {
  type User,
  addUser,
  findByEmail,
  findByPhone,
  hashPassword,
  numberKey,
  passwordFits,
  plainEmail,
  plainNumber,
  renewSession,
  startSession,
  users,
} from "../users/records";
import { type Proof, callingCodeOf, sendCode, useCodes } from "./codes";

/** The whole number: the same digits mean somebody else in the next country. */
function numberOf({ body }: Call) {
  // Only a missing calling code becomes +86; an empty one stays empty. `full` is the key under
  // which a code is stored and later checked, so both sides have to build it here or in the same
  // way, as `bindPhone` does.
  const phoneCode = String(body.phoneCode ?? "+86");
  return { phoneCode, phonenumber: plainNumber(body.phone), full: phoneCode + numberKey(body.phone) };
}

/**
 * Takes all proofs in one call, so that a wrong one leaves the others usable. Calling it once for
 * each proof would lose that.
 */
function requireCodes(proofs: Proof[], call: Call) {
  if (!useCodes(...proofs)) refuse("The code is wrong or has expired", "验证码错误或已过期", call);
}

const requireCode = (to: string, code: unknown, call: Call) => requireCodes([[to, code]], call);

function requirePassword(user: User | undefined, call: Call): User {
  if (!user) refuse("There is no such account yet", "该账号尚未注册", call);
  if (!passwordFits(user, call.body.password)) refuse("The password is wrong", "密码错误", call);
  return user;
}

/**
 * Returns the hash, so the password itself never reaches the records. Anything but a non-empty
 * string is refused.
 */
function chosenPassword(password: unknown, call: Call): string {
  if (typeof password !== "string" || !password) refuse("Choose a password", "请设置密码", call);
  return hashPassword(password);
}

/** A third-party login; the first one creates the user. */
function logInThrough(provider: Provider, credential: unknown, avatar: unknown, call: Call) {
  const account = accountOf(provider, credential);
  if (!account) refuse("The sign-in couldn't be confirmed", "无法确认登录信息", call);
  // The provider is part of the key, because two providers could give out the same `openid`.
  const key = `${provider}:${account.openid}`;
  // An earlier sign-in with this provider wins over a matching e-mail address. A user found by
  // address gets the key added below and is found by it next time.
  const user = users.find(({ signIns }) => Boolean(signIns?.includes(key))) ?? findByEmail(account.email);
  if (!user) {
    const { nickName, email } = account;
    return startSession(addUser({ nickName, avatar: ownFile(avatar), email: plainEmail(email), signIns: [key] }));
  }
  if (!user.signIns?.includes(key)) users.update(user.userId, { signIns: [...(user.signIns ?? []), key] });
  return startSession(user);
}

/** Codes, logins, registrations and the renewal of tokens. */
export const sessionOperations = implement(sessionApi, {
  sendSmsCode: (call) => {
    const { phonenumber, phoneCode, full } = numberOf(call);
    if (!phonenumber) refuse("Enter a mobile number", "请输入手机号", call);
    // The calling code is stored with the code, so that `bindPhone` can recall it later.
    sendCode("sms", full, call, phoneCode);
  },
  sendEmailCode: (call) => {
    if (!call.params.email.includes("@")) refuse("Enter an e-mail address", "请输入邮箱", call);
    sendCode("mail", plainEmail(call.params.email), call);
  },

  loginByPhone: (call) => {
    const { phonenumber, phoneCode, full } = numberOf(call);
    const user = findByPhone(phonenumber, phoneCode);
    // Only a missing `smsCode` means a login by password. An empty or null one is still checked as
    // a code, and fails.
    if (call.body.smsCode === undefined) return startSession(requirePassword(user, call));
    requireCode(full, call.body.smsCode, call);
    // The code has shown whose number it is, so that a new user needs no registration first.
    return startSession(user ?? addUser({ phonenumber, phoneCode }));
  },
  loginByEmail: (call) => startSession(requirePassword(findByEmail(call.body.email), call)),

  loginByWx: (call) => logInThrough("weixin", call.body.accessToken, call.body.avatar, call),
  loginByGoogle: (call) => logInThrough("google", field(call.body.authResult, "accessToken"), field(call.body.userInfo, "avatarUrl"), call),
  loginByApple: (call) => logInThrough("apple", call.body.identityToken, "", call),

  getUser: ({ query }) => {
    const user = findByPhone(query.phonenumber);
    // Anybody may ask, so the answer tells no more than that there is an account.
    return { data: user ? { userId: user.userId } : null };
  },
  registerByPhone: (call) => {
    const { phonenumber, phoneCode, full } = numberOf(call);
    if (findByPhone(phonenumber, phoneCode)) refuse("This number has an account already", "该手机号已注册", call);
    const password = chosenPassword(call.body.password, call);
    // Comes after the checks of number and password, so that their refusals leave the code usable.
    // The inviter is credited only once the code has proved the number.
    requireCode(full, call.body.smsCode, call);
    creditInviter(call.body.invitationCode);
    return startSession(addUser({ phonenumber, phoneCode, password }));
  },
  registerByEmail: (call) => {
    const email = plainEmail(call.body.email);
    if (findByEmail(email)) refuse("This address has an account already", "该邮箱已注册", call);
    const password = chosenPassword(call.body.password, call);
    requireCode(email, call.body.code, call);
    return startSession(addUser({ email, password }));
  },
  resetPassword: (call) => {
    const email = plainEmail(call.body.email);
    // Has to precede the code check, or an empty password would cost the user the code.
    const password = chosenPassword(call.body.newPassword, call);
    requireCode(email, call.body.code, call);
    // Checked after the code, to prevent account enumeration.
    const user = findByEmail(email);
    if (!user) refuse("There is no such account yet", "该账号尚未注册", call);
    users.update(user.userId, { password });
  },
  bindPhone: (call) => {
    const user = call.requireUser();
    const { phone, smsCode, oldSmsCode } = call.body;
    // The body has no calling code, so it is taken from the latest code sent to these digits:
    // after a code to "+1" and "2025550143", this gives "+1". Without such a code it falls back to
    // +86.
    const phoneCode = callingCodeOf(numberKey(phone)) ?? "+86";
    if (findByPhone(phone, phoneCode)) refuse("This number has an account already", "该手机号已注册", call);
    const proofs: Proof[] = [[phoneCode + numberKey(phone), smsCode]];
    // A user who already has a number must also prove the old one; a first number needs just its
    // own code.
    if (user.phonenumber) proofs.push([user.phoneCode + numberKey(user.phonenumber), oldSmsCode]);
    requireCodes(proofs, call);
    users.update(user.userId, { phonenumber: plainNumber(phone), phoneCode });
  },

  refreshAccessToken: ({ body }) => {
    const token = renewSession(String(body.refresh_token));
    // Thrown directly to set the status 401, which tells the app that the session is over.
    if (!token) throw new Refusal("登录状态已过期", 401);
    return { access_token: token };
  },
});
