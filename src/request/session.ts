/*
 * Sends the calls for logins, accounts and their proofs. Where an answer is lost, registering and
 * resetting are checked by a login with the new password, and binding a phone by the user's
 * profile.
 */
import type { InputOf } from "@api/operation";
import { sessionApi } from "@api/session";
import { ifRefused } from ".";
import { callsOf, look } from "./calls";
import { getUserProfile } from "./users";

const calls = callsOf(sessionApi);

export const { sendSmsCode, loginByEmail, loginByWx, loginByGoogle, loginByApple, getUser } = calls;
export const sendEmailCode = (email: string) => calls.sendEmailCode({ email });

/** A login whose answer is lost for good leaves the phone without tokens, so it counts as not done: the user needs a new code. */
export const loginByPhone = (account: InputOf<typeof sessionApi.loginByPhone>) =>
  calls.loginByPhone(account, { findOut: async () => undefined });

/** Whether the account exists shows by logging in to it. */
export const registerByPhone = (account: InputOf<typeof sessionApi.registerByPhone>) =>
  calls.registerByPhone(account, {
    // Without a user under this number no login is tried. Otherwise the login's reply takes the
    // place of the lost one.
    async findOut() {
      const { phone, phoneCode, password } = account;
      return (await getUser({ phonenumber: phone }, look)).data
        ? calls.loginByPhone({ phone, phoneCode, password }, look).catch(ifRefused)
        : undefined;
    },
  });

export const registerByEmail = (account: InputOf<typeof sessionApi.registerByEmail>) =>
  calls.registerByEmail(account, {
    // The same password that was registered must open the account; a refused login means that
    // nothing is proved.
    findOut: () => loginByEmail({ email: account.email, password: account.password }, look).catch(ifRefused),
  });

/**
 * Only the new password is tried, so a login that works shows that the reset took place.
 */
export const resetPassword = ({ email, code, newPassword }: InputOf<typeof sessionApi.resetPassword>) =>
  calls.resetPassword(
    { email, code, newPassword },
    { findOut: () => loginByEmail({ email, password: newPassword }, look).then(() => true, ifRefused) },
  );

/**
 * Makes "139 0000 0001" and "13900000001" equal, since a number may be typed with spaces.
 */
const digitsOf = (number: string) => number.replace(/\D/g, "");

export const bindPhone = (binding: InputOf<typeof sessionApi.bindPhone>) =>
  calls.bindPhone(binding, {
    findOut: async () => digitsOf((await getUserProfile({}, look)).data.phonenumber) === digitsOf(binding.phone),
  });
