/*
 * Tests registering, signing in, password resets and token renewal by handing requests straight to
 * the app. Codes arrive much as they would on a phone: the server announces a message, a listener
 * puts it at the front of the inbox, and the tests read the six digits from the newest. The app,
 * the inbox and the controls are shared by all the tests; the records are opened anew before each.
 * Refusals are read from the code in the JSON body.
 */
import { beforeEach, expect, test } from "vitest";
import { createServerApp } from "./app";
import { changeControls, listen } from "./controls";
import { openRecords } from "./records";

const app = createServerApp();
const inbox: string[] = [];
// The newest message stands first. The inbox isn't emptied between tests, so a code must be read
// after its own request and before the next.
listen((event, data) => event === "message" && inbox.unshift((data as { text: string }).text));

beforeEach(() => openRecords());

/**
 * Paths under /outside go to the app as they are, all others get the prefix of the API. An empty
 * token stands for nobody signed in.
 */
async function call(method: string, path: string, body?: object, token = "", language = "en") {
  const response = await app.request(path.startsWith("/outside") ? path : `/prod-api${path}`, {
    method,
    headers: { "Content-Type": "application/json", "Accept-Language": language, authorization: token },
    body: body && JSON.stringify(body),
  });
  return response.json();
}

const codeFromMessage = () => /\d{6}/.exec(inbox[0]!)![0];
/**
 * Differs from the right code whichever that is: 111111, or 222222 if the code happens to be
 * 111111.
 */
const wrong = (code: string) => (code === "111111" ? "222222" : "111111");

test("a code proves a number once, and only the whole number that it was sent to", async () => {
  const listener = { phone: "138 0000-0001", phoneCode: "+86" };
  await call("POST", "/send", listener);
  const smsCode = codeFromMessage();
  // The right digits under another country code are refused, and neither this try nor the wrong
  // code below uses the code up.
  expect(await call("POST", "/user/login", { ...listener, phoneCode: "+1", smsCode })).toMatchObject({ code: 500 });
  expect(await call("POST", "/user/login", { ...listener, smsCode: wrong(smsCode) })).toMatchObject({ code: 500, msg: expect.stringMatching(/wrong/) });

  // Without the space and the hyphen it's still the same number.
  const first = await call("POST", "/user/login", { phone: "13800000001", phoneCode: "+86", smsCode });
  const { data } = await call("GET", "/system/user/profile", undefined, first.access_token);
  expect(data).toMatchObject({ phonenumber: "13800000001" });
  expect(data).not.toHaveProperty("password");
  // The login above has spent the code.
  expect(await call("POST", "/user/login", { ...listener, smsCode })).toMatchObject({ code: 500 });

  await call("POST", "/send", listener);
  const again = await call("POST", "/user/login", { ...listener, smsCode: codeFromMessage() });
  // A second login finds the account of the first instead of opening another.
  expect((await call("GET", "/system/user/profile", undefined, again.access_token)).data.userId).toBe(data.userId);
});

test("nobody gets in by trying codes or leaving the number out", async () => {
  const listener = { phone: "13800000002", phoneCode: "+86" };
  await call("POST", "/send", listener);
  const smsCode = codeFromMessage();
  for (let tries = 0; tries < 5; tries += 1) await call("POST", "/user/login", { ...listener, smsCode: wrong(smsCode) });
  // After five wrong tries even the right code is refused.
  expect(await call("POST", "/user/login", { ...listener, smsCode })).toMatchObject({ code: 500 });
  // The people of the seed have neither a number nor a password.
  expect(await call("POST", "/send", { phone: "", phoneCode: "" })).toMatchObject({ code: 500 });
  expect(await call("POST", "/user/login", { phone: "", phoneCode: "", password: "" })).toMatchObject({ code: 500 });
  expect(await call("POST", "/user/emailLogin", { email: "", password: "" })).toMatchObject({ code: 500 });
});

test("who registers with an address or a number logs in with the password, however the number is written", async () => {
  // The capital M here and the small one below are the same address.
  await call("GET", "/code/Mira%40mail.example");
  const email = { email: "mira@mail.example", password: "seven seas" };
  expect(await call("POST", "/emailRegister", { ...email, code: codeFromMessage() })).toMatchObject({ code: 200, access_token: expect.stringMatching(/./) });
  expect(await call("POST", "/user/emailLogin", email)).toMatchObject({ code: 200, access_token: expect.stringMatching(/./) });
  expect(await call("POST", "/user/emailLogin", { ...email, password: "seven" })).toMatchObject({ code: 500, msg: "The password is wrong" });
  expect(await call("POST", "/emailRegister", email)).toMatchObject({ code: 500, msg: expect.stringMatching(/account already/) });

  // Registered as 090 1234 5678, found as 9012345678 and as 09012345678: spaces and the leading
  // zero don't count.
  const phone = { phone: "090 1234 5678", phoneCode: "+81", password: "seven seas" };
  await call("POST", "/send", phone);
  await call("POST", "/simpleRegister", { ...phone, smsCode: codeFromMessage() });
  expect(await call("POST", "/user/login", { ...phone, phone: "9012345678" })).toMatchObject({ code: 200 });
  expect((await call("GET", "/system/user/getUser?phonenumber=09012345678")).data).toBeTruthy();
  expect((await call("GET", "/system/user/getUser?phonenumber=09000000000")).data).toBeNull();
});

test("the code from the mail gives an account a new password; only who has it learns whether there is an account", async () => {
  const email = "mira@mail.example";
  const reset = (code: string, newPassword = "new words") => call("POST", "/forgetPassword/resetPwd", { email, code, newPassword });
  const logIn = async (password: string) => (await call("POST", "/user/emailLogin", { email, password })).code;
  // Without a valid code the answer is about the code and doesn't tell that the account is
  // missing.
  expect((await reset("111111")).msg).toMatch(/wrong/);
  await call("GET", "/code/mira%40mail.example");
  expect((await reset(codeFromMessage())).msg).toMatch(/no such account/);
  await call("GET", "/code/mira%40mail.example");
  await call("POST", "/emailRegister", { email, password: "old words", code: codeFromMessage() });

  await call("GET", "/code/mira%40mail.example");
  const code = codeFromMessage();
  expect(await reset(wrong(code))).toMatchObject({ code: 500, msg: expect.stringMatching(/wrong/) });
  // An empty password is refused without spending the code, which still works two steps on.
  expect(await reset(code, "")).toMatchObject({ code: 500 });
  expect(await logIn("old words")).toBe(200);
  expect(await reset(code)).toMatchObject({ code: 200 });
  expect([await logIn("old words"), await logIn("new words")]).toEqual([500, 200]);
  expect(await reset(code, "other words")).toMatchObject({ code: 500 });
});

test("a provider's credential opens one account, and no other text does", async () => {
  const { credential } = await call("POST", "/outside/sign-in/google", { nickName: "Mira", email: "mira@mail.example" });
  // The name must come from the credential, not from what the phone claims beside it.
  const body = { authResult: { accessToken: credential }, userInfo: { nickName: "Somebody else" } };
  const { access_token } = await call("POST", "/googleLogin", body);
  const { data } = await call("GET", "/system/user/profile", undefined, access_token);
  expect(data).toMatchObject({ nickName: "Mira", email: "mira@mail.example" });
  const again = await call("POST", "/googleLogin", body);
  expect((await call("GET", "/system/user/profile", undefined, again.access_token)).data.userId).toBe(data.userId);
  expect(await call("POST", "/googleLogin", { authResult: { accessToken: "made up" } })).toMatchObject({ code: 500 });
  // A credential from one provider doesn't open the login of another.
  expect(await call("POST", "/appleLogin", { identityToken: credential })).toMatchObject({ code: 500 });
});

test("the server speaks Chinese until the app itself asks for English", async () => {
  const refused = async (language: string) => (await call("POST", "/user/emailLogin", {}, "", language)).msg;
  // A browser's usual header isn't taken as a wish for English; plain "en" is.
  expect(await refused("en-US,en;q=0.9")).toBe("该账号尚未注册");
  expect(await refused("en")).toBe("There is no such account yet");
});

test("a renewal gives a new access token and leaves the refresh token alone", async () => {
  // Access tokens made now have already expired. The time must be raised again before the
  // renewals, or their tokens would be refused too.
  changeControls({ tokenSeconds: -1 });
  const { access_token, refresh_token } = await call("POST", "/user/login", await withCode("13800000003"));
  changeControls({ tokenSeconds: 7200 });
  expect(await call("GET", "/system/user/profile", undefined, access_token)).toMatchObject({ code: 401 });
  // Twice, because a refresh token may be used again.
  for (let times = 0; times < 2; times += 1) {
    const renewed = await call("POST", "/refresh", { refresh_token });
    expect(await call("GET", "/system/user/profile", undefined, renewed.access_token)).toMatchObject({ code: 200 });
  }
  expect(await call("POST", "/refresh", { refresh_token: access_token })).toMatchObject({ code: 401 });
});

/**
 * Asks for a code and returns the body of a login with it, which spares a test the two steps.
 */
async function withCode(phone: string) {
  await call("POST", "/send", { phone, phoneCode: "+86" });
  return { phone, phoneCode: "+86", smsCode: codeFromMessage() };
}
