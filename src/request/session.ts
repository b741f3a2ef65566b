import { sessionApi } from "@api/session";
import { callsOf } from "./calls";

const calls = callsOf(sessionApi);

export const {
  sendSmsCode,
  loginByPhone,
  loginByEmail,
  loginByWx,
  loginByGoogle,
  loginByApple,
  getUser,
  registerByPhone,
  registerByEmail,
  resetPassword,
  bindPhone,
} = calls;
export const sendEmailCode = (email: string) => calls.sendEmailCode({ email });
