/*
 * Logs in by SMS code, by password and through WeChat, Google and Apple, and checks which page
 * follows and which user is stored. `openLogin` waits for the landing page before it opens the
 * login page, so there is a page to return to. `typeCode` goes as far as the typed code and leaves
 * the tap on Log In to the test. Unless the box for the terms has been checked, a login first asks
 * for agreement, which is why some tests tap "Agree and Login" and others don't.
 */
import { type Phone, expect, otherCode, test } from "./phone";

const landing = "pages/pure_music/pure_music";
const login = "pages/front/login";
const about = "pages/about/about";
const mine = "pages/personal-info/personal-info";

/**
 * Searches the whole phone, because the same helper taps buttons on pages, in dialogs and on the
 * providers' login sheets.
 */
const tap = (phone: Phone, name: string | RegExp) => phone.page.locator("#phone").getByRole("button", { name }).click();

async function openLogin(phone: Phone, options: Parameters<Phone["start"]>[0] = {}, query = "") {
  await phone.start(options);
  await phone.shows(landing);
  await phone.open(`/${login}${query}`);
}

/** Asks for a code, reads it in the message and types it. */
async function typeCode(phone: Phone, number: string, change = (code: string) => code) {
  const page = phone.route(login);
  await page.getByLabel("+86").fill(number);
  await tap(phone, "Get Code");
  await expect(phone.toast()).toHaveText("Verification code sent");
  await expect(page.getByLabel("Verify")).toBeFocused();
  // `change` lets a test type something other than the code that was sent.
  await page.getByLabel("Verify").fill(change(await phone.code()));
}

test("a new user logs in with the SMS code and returns to the page before", async ({ phone }) => {
  await phone.start();
  await phone.shows(landing);
  await phone.open(`/${about}`);
  await phone.open(`/${login}`);
  await typeCode(phone, "138 0013 8000", otherCode);
  await phone.route(login).getByRole("checkbox").check();
  await phone.route(login).getByLabel("Verify").press("Enter");
  await expect(phone.toast()).toHaveText("The code is wrong or has expired");

  // The first code is read again, as no new one has been asked for. One wrong try mustn't use it
  // up.
  await phone
    .route(login)
    .getByLabel("Verify")
    .fill(await phone.code());
  // The countdown still runs after the failed login, so a user can't ask for another code yet.
  await expect(phone.page.getByRole("button", { name: /Retry in \d+ seconds/ })).toBeDisabled();
  await tap(phone, "Log In");
  // About was opened just before the login page, so the user returns there and not to the landing
  // page.
  await phone.shows(about);
  expect(await phone.storedUser()).toBeTruthy();
});

test("an expired token is renewed silently", async ({ phone }) => {
  let renewals = 0;
  await phone.page.route("**/refresh", async (route) => {
    renewals += 1;
    // The longer lifetime is set before the request goes on, so the renewed token gets it. With
    // 0.4 seconds again, the new token would soon expire too and the count could pass 1.
    await phone.control({ tokenSeconds: 7200 });
    await route.continue();
  });
  await openLogin(phone);
  // Set before the login, so that the token issued there has expired by the time the app goes on
  // using it.
  await phone.control({ tokenSeconds: 0.4 });
  await typeCode(phone, "13800138001");
  await tap(phone, "Log In");
  await tap(phone, "Agree and Login");
  await phone.shows(landing);
  expect(renewals).toBe(1);
});

test("outside China, a login by e-mail and password leads to the tab that required it", async ({ phone }) => {
  await openLogin(phone, { country: "US" }, "?pageUrl=mine");
  const account = { email: "mira@mail.example", password: "seven seas" };
  // The account is made by direct requests, as only the login is under test. The code has to be
  // asked for first, because the registration sends it along.
  await phone.page.evaluate((email) => fetch(`/prod-api/code/${email}`), account.email);
  const registration = JSON.stringify({ ...account, code: await phone.code() });
  await phone.page.evaluate(
    (body) => fetch("/prod-api/emailRegister", { method: "POST", headers: { "Content-Type": "application/json" }, body }),
    registration,
  );

  await expect(phone.page.getByText("SMS Code")).toBeHidden();
  await phone.route(login).getByLabel("E-Mail").fill(account.email);
  await phone.route(login).getByLabel("PWD").fill("seven sees");
  await tap(phone, "Log In");
  await tap(phone, "Agree and Login");
  await expect(phone.toast()).toHaveText("The password is wrong");
  await tap(phone, "Disagree");
  await phone.route(login).getByLabel("PWD").fill(account.password);
  // The terms were agreed to in the first attempt, so this one goes through without asking.
  await tap(phone, "Log In");
  await phone.shows(mine);
});

test("the page changes its language at once; a double tap doesn't close the sheet that it opened", async ({ phone }) => {
  await openLogin(phone);
  // The second tap lands while the sheet is opening and mustn't count as a tap beside it. The next
  // line needs the sheet open.
  await phone.route(login).getByRole("button", { name: "English" }).dblclick();
  await phone.route(login).getByText("简体中文").click();
  await tap(phone, "Confirm");
  await expect(phone.route(login).getByRole("button", { name: "获取验证码" })).toBeVisible();
});

const wechat = "WeChat login failed, please try another method";
const failed = "Login failed, please try again later";
const unavailable = "Google login cannot be used in the current network environment";

// `answers` maps each button on the provider's sheet to the message that must follow, tried in the
// order written.
for (const { platform, country, provider, answers } of [
  { platform: "android", country: "CN", provider: "WeChat", answers: { Cancel: wechat, "WeChat doesn't answer": wechat } },
  { platform: "android", country: "US", provider: "Google", answers: { Cancel: failed, "Google can't be reached from here": unavailable } },
  { platform: "ios", country: "US", provider: "Google", answers: { "Google can't be reached from here": unavailable } },
  { platform: "ios", country: "CN", provider: "Apple", answers: { Cancel: failed, "Apple doesn't answer": failed } },
] as const) {
  test(`${provider} on ${platform}: the terms first, then a refused, a failed and a successful login`, async ({ phone }) => {
    await openLogin(phone, { platform, country });
    await tap(phone, provider);
    await tap(phone, "Agree and Login");
    for (const [answer, text] of Object.entries(answers)) {
      await tap(phone, answer);
      await expect(phone.toast()).toHaveText(text);
      // Opens the provider's sheet again after each failure, so it is also open for the successful
      // login after the loop.
      await tap(phone, "Agree and Login");
    }
    await tap(phone, "Continue as Mira Berg");
    await phone.shows(landing);
    expect(await phone.storedUser()).toBeTruthy();
  });
}

test("a slow login that was left doesn't replace the user who has logged in since", async ({ phone, page }) => {
  await openLogin(phone, { platform: "ios" });
  let answer = () => {};
  const isAnswered = new Promise<void>((resolve) => (answer = resolve));
  // Holds the Apple login back until `answer` is called, so that another login can finish in
  // between.
  await page.route("**/appleLogin", async (route) => {
    await isAnswered;
    await route.continue();
  });
  // Agreed to beforehand, so neither login stops at the terms.
  await phone.route(login).getByRole("checkbox").check();
  await tap(phone, "Apple");
  const isSent = page.waitForRequest("**/appleLogin");
  await tap(phone, "Continue as Mira Berg");
  // The request must be on its way before the user goes back, or there would be no late answer to
  // test.
  await isSent;
  await phone.systemBack();
  await typeCode(phone, "13800138002");
  await tap(phone, "Log In");
  await phone.shows(landing);
  const user = await phone.storedUser();
  expect(user).toBeTruthy();

  const isDone = page.waitForResponse("**/appleLogin");
  answer();
  await isDone;
  // Gives the app time to act on the late answer. Checked at once, the user would be unchanged
  // even if the answer replaced it a moment later.
  await page.waitForTimeout(500);
  expect(await phone.storedUser()).toBe(user);
  // The stored user alone could be right while requests go out for the other one, so the server is
  // asked as well.
  expect((await phone.ask("/system/user/profile")).data.userId).toBe(Number(user));
});
