/*
 * Creates accounts by e-mail and by phone number and recovers a forgotten password. Both tests
 * enter through openFromLogin, which picks the country and thereby the form that is offered first,
 * and take the real code from the phone helper. Wrong input comes before right input in the same
 * form, so the refusals and the final success share one code.
 */
import type { Locator } from "@playwright/test";
import { type Phone, expect, otherCode, test } from "./phone";

const landing = "pages/pure_music/pure_music";
const login = "pages/front/login";
const register = "pages/front/register";
const reset = "pages/front/forgetPassword";

const tap = (page: Locator, name: string) => page.getByRole("button", { name, exact: true }).click();

/** Opens a page from the login page, as a new user does. */
async function openFromLogin(phone: Phone, link: string, country: string) {
  await phone.start({ country });
  await phone.shows(landing);
  await phone.open(`/${login}`);
  await tap(phone.route(login), link);
}

/**
 * Leaves the wrong confirmation in the field, so the caller has to fill in the right one
 * afterwards.
 */
async function refusesOtherConfirmation(phone: Phone, form: Locator, button: string) {
  await form.getByLabel("Confirm Password").fill("something else");
  await tap(form, button);
  await expect(phone.toast()).toHaveText("The passwords don't match");
}

test("by e-mail outside China; a forgotten password is replaced, and the new one opens the account", async ({ phone }) => {
  await openFromLogin(phone, "Go to Register", "US");
  const form = phone.route(register);
  await expect(form.getByText("Mobile Sign-Up")).toBeHidden();
  await form.getByLabel("E-Mail").fill("noor@mail.example");
  await tap(form, "Get Code");
  // The code's field has the focus, and Enter moves on to the next.
  await expect(form.getByLabel("Verify")).toBeFocused();
  await phone.page.keyboard.type(await phone.code());
  // Enter moves to the password and then to the confirmation, which get the same words; the Enter
  // after the loop submits the form.
  for (const text of ["first words", "first words"]) {
    await phone.page.keyboard.press("Enter");
    await phone.page.keyboard.type(text);
  }
  let answer = () => {};
  const isAnswered = new Promise<void>((resolve) => (answer = resolve));
  // Holds the profile until answer is called, which keeps the app in the state between registering
  // and knowing its user. Later profile requests pass, as the promise stays resolved.
  await phone.page.route("**/user/profile", async (route) => {
    await isAnswered;
    await route.continue();
  });
  await phone.page.keyboard.press("Enter");
  await expect(phone.toast()).toHaveText("Registered successfully");
  await phone.shows(landing);
  // The app doesn't know its user yet.
  await tap(phone.route(landing), "My Account");
  await phone.shows(login);
  answer();
  // Nobody logs in here: the page must leave by itself once the profile arrives.
  await expect(phone.route(login)).toHaveCount(0);
  expect(await phone.storedUser()).toBeTruthy();

  await openFromLogin(phone, "Forgot Pwd", "US");
  const recovery = phone.route(reset);
  await recovery.getByLabel("E-Mail").fill("noor@mail.example");
  await tap(recovery, "Get Code");
  await expect(phone.toast()).toHaveText("Verification code sent to your email");
  const code = await phone.code();
  // With both the code and the confirmation wrong, the mismatch is reported first; the code is
  // refused once the passwords agree.
  await recovery.getByLabel("Verify").fill(otherCode(code));
  await recovery.getByLabel("New Password").fill("second words");
  await refusesOtherConfirmation(phone, recovery, "Confirm");
  await recovery.getByLabel("Confirm Password").fill("second words");
  await tap(recovery, "Confirm");
  await expect(phone.toast()).toHaveText("The code is wrong or has expired");
  // The right code still works after the refused attempt.
  await recovery.getByLabel("Verify").fill(code);
  await tap(recovery, "Confirm");
  await phone.shows(login);

  const loginPage = phone.route(login);
  await loginPage.getByLabel("E-Mail").fill("noor@mail.example");
  await loginPage.getByLabel("PWD").fill("second words");
  await tap(loginPage, "Log In");
  await tap(loginPage, "Agree and Login");
  await phone.shows(landing);
  expect(await phone.storedUser()).toBeTruthy();
});

test("by phone in China: the code is checked, and the number has one account", async ({ phone }) => {
  await openFromLogin(phone, "Go to Register", "CN");
  const form = phone.route(register);
  await form.getByLabel("+86").fill("139 0013 9000");
  await tap(form, "Get Code");
  await expect(phone.toast()).toHaveText("Verification code sent");
  const code = await phone.code();
  // Typed key by key, so that the field filters as it would for a user: the leading letter and the
  // final dash must not stay.
  await form.getByLabel("Verify").pressSequentially(`a${otherCode(code)}-`);
  await expect(form.getByLabel("Verify")).toHaveValue(otherCode(code));
  await form.getByLabel("PWD").fill("seven seas");
  await refusesOtherConfirmation(phone, form, "Register");
  await form.getByLabel("Confirm Password").fill("seven seas");
  await tap(form, "Register");
  await expect(phone.toast()).toHaveText("The code is wrong or has expired");
  // Input is kept while the other form is shown.
  await tap(form, "E-Mail Sign-Up");
  await tap(form, "Mobile Sign-Up");
  // Just the code is entered again; the number and both passwords have to come from before the
  // forms were switched.
  await form.getByLabel("Verify").fill(code);
  await tap(form, "Register");
  await phone.shows(landing);
  // The landing page can show before the user is stored, hence the polling.
  await expect.poll(() => phone.storedUser()).toBeTruthy();

  await phone.open(`/${register}`);
  // The same number as above without its spaces. It is refused as soon as a code is requested,
  // before any password is entered.
  await form.getByLabel("+86").fill("13900139000");
  await tap(form, "Get Code");
  await expect(phone.toast()).toHaveText("This number is already registered");
});
