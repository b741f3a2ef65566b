import { type Data, get, post } from "./operation";

export interface Tokens {
  access_token: string;
  refresh_token: string;
}

export interface PhoneNumber {
  phone: string;
  /** The calling code, such as "+86". */
  phoneCode: string;
}

export const sessionApi = {
  sendSmsCode: post("/send", "once").takes<PhoneNumber>(),
  sendEmailCode: get("/code/:email", "once"),

  loginByPhone: post("/user/login", ({ smsCode }) => (smsCode === undefined ? "repeatable" : "remembered"))
    .takes<PhoneNumber & ({ password: string } | { smsCode: string })>()
    .answers<Tokens>(),
  loginByEmail: post("/user/emailLogin", "repeatable").takes<{ email: string; password: string }>().answers<Tokens>(),
  loginByWx: post("/updateWxInfo", "repeatable")
    .takes<{ openid: string; nickName: string; avatar: string; sex: number; accessToken?: string }>()
    .answers<Tokens>(),
  loginByGoogle: post("/googleLogin", "repeatable")
    .takes<{
      authResult: { openid?: string; unionid?: string; accessToken?: string };
      userInfo: { nickName?: string; email?: string; avatarUrl?: string };
    }>()
    .answers<Tokens>(),
  /** Takes the user info of the sign-in sheet as it is. */
  loginByApple: post("/appleLogin", "repeatable").takes<{ identityToken?: string }>().answers<Tokens>(),

  /** Whether the number has an account. */
  getUser: get("/system/user/getUser", "reads").takes<{ phonenumber: string }>().answers<Data<{ userId: number } | null>>(),
  registerByPhone: post("/simpleRegister", "remembered")
    .takes<PhoneNumber & { smsCode: string; password: string; invitationCode: string }>()
    .answers<Tokens>(),
  registerByEmail: post("/emailRegister", "remembered")
    .takes<{ email: string; code: string; password: string; deviceId: string }>()
    .answers<Tokens>(),
  resetPassword: post("/forgetPassword/resetPwd", "remembered").takes<{ email: string; code: string; newPassword: string }>(),
  /** `oldSmsCode` is the code sent to the number that is bound now, if there is one. */
  bindPhone: post("/user/bindPhone", "remembered").takes<{ phone: string; smsCode: string; oldSmsCode?: string }>(),

  refreshAccessToken: post("/refresh", "repeatable").takes<Pick<Tokens, "refresh_token">>().answers<Pick<Tokens, "access_token">>(),
};
