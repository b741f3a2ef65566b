/*
 * Drives the session operations through an API client and checks the replies, from sending a code
 * through registering, logging in, resetting a password and binding a number to renewing a token.
 * Delivered messages land in one shared inbox, newest first, and the tests read their codes from
 * its top, so a code has to be read before another message is sent. The records are opened afresh
 * before each test, but the inbox and the server's table of sent codes live as long as their
 * modules. A test therefore requests its own codes and doesn't count on an empty inbox.
 */
import { beforeEach, expect, test } from "vitest";
import { openRecords } from "../core/records";
import { outside } from "../outside";
import { changeControls, listen } from "../standIn/controls";
import { ApiClient } from "../testing";

const visitor = new ApiClient();
const inbox: string[] = [];
// The newest message goes to the front, which is where `codeFromMessage` looks.
listen((event, data) => {
  if (event === "message") inbox.unshift((data as { text: string }).text);
});

beforeEach(() => openRecords());

const profileOf = (token: string) => new ApiClient("en", token).call("GET /system/user/profile");
/**
 * Works for both languages, since the code is the first run of six digits in either text. It
 * throws when nothing has been delivered yet.
 */
const codeFromMessage = () => /\d{6}/.exec(inbox[0]!)![0];
/**
 * A fixed wrong code could happen to be the right one: for "111111" this gives "222222", for
 * anything else "111111".
 */
const wrong = (code: string) => (code === "111111" ? "222222" : "111111");

test("a code proves a number once, and only the whole number that it was sent to", async () => {
  const number = { phone: "138 0000-0021", phoneCode: "+86" };
  await visitor.call("POST /send", number);
  const smsCode = codeFromMessage();
  // The digits are right, but no code is stored under the +1 number, so this doesn't count as a
  // try against the +86 one.
  expect(await visitor.call("POST /user/login", { ...number, phoneCode: "+1", smsCode })).toMatchObject({ code: 500 });
  expect(await visitor.call("POST /user/login", { ...number, smsCode: wrong(smsCode) })).toMatchObject({
    code: 500,
    msg: expect.stringMatching(/wrong/),
  });

  // Written without the space and the dash, the number still finds the code sent to "138
  // 0000-0021". The one wrong try before it doesn't block the code.
  const first = await visitor.call("POST /user/login", { phone: "13800000021", phoneCode: "+86", smsCode });
  const { data } = await profileOf(first.access_token);
  expect(data).toMatchObject({ phonenumber: "13800000021" });
  expect(data).not.toHaveProperty("password");
  // The login above used the code up, so the same code fails now.
  expect(await visitor.call("POST /user/login", { ...number, smsCode })).toMatchObject({ code: 500 });

  // A second login with a fresh code must find the user whom the first one created, not add
  // another.
  await visitor.call("POST /send", number);
  const again = await visitor.call("POST /user/login", { ...number, smsCode: codeFromMessage() });
  expect((await profileOf(again.access_token)).data.userId).toBe(data.userId);
});

test("guessing codes or leaving the number out logs nobody in", async () => {
  const number = { phone: "13800000002", phoneCode: "+86" };
  await visitor.call("POST /send", number);
  const smsCode = codeFromMessage();
  // Five wrong tries reach the limit in `isRight`, after which even the right code is refused.
  for (let tries = 0; tries < 5; tries += 1) await visitor.call("POST /user/login", { ...number, smsCode: wrong(smsCode) });
  expect(await visitor.call("POST /user/login", { ...number, smsCode })).toMatchObject({ code: 500 });
  // The seeded authors have neither a number nor a password.
  expect(await visitor.call("POST /send", { phone: "", phoneCode: "" })).toMatchObject({ code: 500 });
  // Without an `smsCode` this takes the password path, where an empty number must not match a user
  // who has none.
  expect(await visitor.call("POST /user/login", { phone: "", phoneCode: "", password: "" })).toMatchObject({ code: 500 });
  expect(await visitor.call("POST /user/emailLogin", { email: "", password: "" })).toMatchObject({ code: 500 });
});

test("a user registered by e-mail or phone logs in with the password, however the number is formatted", async () => {
  // The code is requested for "Mira" and used for "mira": both spellings must lead to the same
  // stored address.
  await visitor.call("GET /code/Mira%40mail.example");
  const email = { email: "mira@mail.example", password: "seven seas" };
  expect(await visitor.call("POST /emailRegister", { ...email, code: codeFromMessage() })).toMatchObject({
    code: 200,
    access_token: expect.stringMatching(/./),
  });
  expect(await visitor.call("POST /user/emailLogin", email)).toMatchObject({ code: 200, access_token: expect.stringMatching(/./) });
  expect(await visitor.call("POST /user/emailLogin", { ...email, password: "seven" })).toMatchObject({
    code: 500,
    msg: "The password is wrong",
  });
  // No code is sent along. The existing account is noticed first, so the reply speaks of the
  // account and not of the code.
  expect(await visitor.call("POST /emailRegister", email)).toMatchObject({ code: 500, msg: expect.stringMatching(/account already/) });

  const phone = { phone: "090 1234 5678", phoneCode: "+81", password: "seven seas" };
  await visitor.call("POST /send", phone);
  await visitor.call("POST /simpleRegister", { ...phone, smsCode: codeFromMessage() });
  // Registered with a leading zero and spaces, found without them. With no `smsCode` in the body,
  // the password decides.
  expect(await visitor.call("POST /user/login", { ...phone, phone: "9012345678" })).toMatchObject({ code: 200 });
  expect((await visitor.call("GET /system/user/getUser?phonenumber=09012345678")).data).toBeTruthy();
  expect((await visitor.call("GET /system/user/getUser?phonenumber=09000000000")).data).toBeNull();
});

test("an e-mail code resets the password; without the code nobody learns whether the account exists", async () => {
  const email = "mira@mail.example";
  const reset = (code: string, newPassword = "new words") => visitor.call("POST /forgetPassword/resetPwd", { email, code, newPassword });
  const logIn = async (password: string) => (await visitor.call("POST /user/emailLogin", { email, password })).code;
  // The account doesn't exist yet, but without a valid code the reply mentions only the code.
  expect((await reset("111111")).msg).toMatch(/wrong/);
  await visitor.call("GET /code/mira%40mail.example");
  expect((await reset(codeFromMessage())).msg).toMatch(/no such account/);
  // The refused reset has used its code up, because the code is checked before the account.
  // Registering needs a new one.
  await visitor.call("GET /code/mira%40mail.example");
  await visitor.call("POST /emailRegister", { email, password: "old words", code: codeFromMessage() });

  await visitor.call("GET /code/mira%40mail.example");
  const code = codeFromMessage();
  expect(await reset(wrong(code))).toMatchObject({ code: 500, msg: expect.stringMatching(/wrong/) });
  // The empty password is refused before the code is looked at, so the same code still works for
  // the reset below.
  expect(await reset(code, "")).toMatchObject({ code: 500 });
  expect(await logIn("old words")).toBe(200);
  expect(await reset(code)).toMatchObject({ code: 200 });
  expect([await logIn("old words"), await logIn("new words")]).toEqual([500, 200]);
  expect(await reset(code, "other words")).toMatchObject({ code: 500 });
});

test("a provider's credential opens one account, and no other text does", async () => {
  const mira = JSON.stringify({ nickName: "Mira", email: "mira@mail.example" });
  // The name and the address come from the credential issued here. The different `nickName` in
  // `userInfo` below must have no effect.
  const { credential } = await (await outside.request("/sign-in/google", { method: "POST", body: mira })).json();
  const body = { authResult: { accessToken: credential }, userInfo: { nickName: "Somebody else" } };
  const { access_token } = await visitor.call("POST /googleLogin", body);
  const { data } = await profileOf(access_token);
  expect(data).toMatchObject({ nickName: "Mira", email: "mira@mail.example" });
  const again = await visitor.call("POST /googleLogin", body);
  expect((await profileOf(again.access_token)).data.userId).toBe(data.userId);
  expect(await visitor.call("POST /googleLogin", { authResult: { accessToken: "made up" } })).toMatchObject({ code: 500 });
  // The credential is genuine, but it was issued for Google and so must not work for Apple.
  expect(await visitor.call("POST /appleLogin", { identityToken: credential })).toMatchObject({ code: 500 });
});

test("the server speaks Chinese until the app itself asks for English", async () => {
  // The empty body leads to the "no such account" refusal, whose wording shows the language
  // chosen. A browser's list of languages that merely contains English isn't enough.
  const refused = async (language: string) => (await new ApiClient(language).call("POST /user/emailLogin", {})).msg;
  expect(await refused("en-US,en;q=0.9")).toBe("该账号尚未注册");
  expect(await refused("en")).toBe("There is no such account yet");
});

test("a renewal gives a new access token and leaves the refresh token alone", async () => {
  // With a negative lifetime the access token has expired as soon as it is issued. The normal
  // lifetime has to be back before the renewals, or the renewed tokens would be refused too.
  changeControls({ tokenSeconds: -1 });
  const { access_token, refresh_token } = await visitor.call("POST /user/login", await withCode("13800000003"));
  changeControls({ tokenSeconds: 7200 });
  expect(await profileOf(access_token)).toMatchObject({ code: 401 });
  // Two rounds show that a renewal doesn't use up the refresh token.
  for (let times = 0; times < 2; times += 1) {
    const renewed = await visitor.call("POST /refresh", { refresh_token });
    expect(await profileOf(renewed.access_token)).toMatchObject({ code: 200 });
  }
  expect(await visitor.call("POST /refresh", { refresh_token: access_token })).toMatchObject({ code: 401 });
});

async function withCode(phone: string) {
  await visitor.call("POST /send", { phone, phoneCode: "+86" });
  return { phone, phoneCode: "+86", smsCode: codeFromMessage() };
}

async function codeFor(phone: string, phoneCode = "+86") {
  await visitor.call("POST /send", { phone, phoneCode });
  return codeFromMessage();
}

test("a bound number is replaced only with both codes, and a typo in one doesn't use up the other", async () => {
  const user = await ApiClient.forUser("13800000031");
  // The two awaits run one after the other. Run in parallel, both could read the same newest
  // message.
  const [oldSmsCode, smsCode] = [await codeFor("13800000031"), await codeFor("2025550143", "+1")];
  // The request names no calling code: the server has to recall the +1 from the code it sent to
  // that number.
  const bind = async (change: object) =>
    (await user.call("POST /user/bindPhone", { phone: "2025550143", smsCode, oldSmsCode, ...change })).code;
  // The refusals leave two wrong tries on the old number's code and one on the new number's, both
  // below the limit of five. Neither code is used up, so the unchanged request at the end
  // succeeds.
  expect(await bind({ oldSmsCode: undefined })).toBe(500);
  expect(await bind({ oldSmsCode: wrong(oldSmsCode) })).toBe(500);
  expect(await bind({ smsCode: wrong(smsCode) })).toBe(500);
  expect(await bind({ phone: "13800000032" })).toBe(500);
  expect(await bind({})).toBe(200);

  const login = await visitor.call("POST /user/login", {
    phone: "2025550143",
    phoneCode: "+1",
    smsCode: await codeFor("2025550143", "+1"),
  });
  // The new number leads to the same user, so the account was changed and not duplicated.
  expect((await profileOf(login.access_token)).data.userId).toBe(user.userId);
});

test("a first number needs only its own code, and can't be somebody else's", async () => {
  const email = "first@mail.example";
  await visitor.call(`GET /code/${email}`);
  const { access_token } = await visitor.call("POST /emailRegister", { email, code: codeFromMessage(), password: "words" });
  // A user registered by e-mail has no number yet, so no `oldSmsCode` is needed.
  const bind = async (phone: string) =>
    new ApiClient("en", access_token).call("POST /user/bindPhone", { phone, smsCode: await codeFor(phone) });
  // The code is right here, but the number already belongs to the example user.
  expect(await bind("13800000001")).toMatchObject({ msg: "This number has an account already" });
  expect(await bind("13800000033")).toMatchObject({ code: 200 });
});
