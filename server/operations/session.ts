/*
 * Sends one-time codes, opens a login session and renews an access token. A login first finds the
 * account by phone number and country code, then checks one credential before the session starts.
 */
import { passwordFits, plainNumber, renewSession, startSession, users } from "../accounts";
import { sendCode, useCode } from "../codes";
import { type Operations, Refusal, refuse } from "../operation";

/** Codes, logins and the renewal of tokens. */
export const session: Operations = {
  "POST /send": ({ body }) => sendCode("sms", plainNumber(body.phone)),
  "GET /code/:email": ({ params }) => sendCode("mail", params.email!),

  "POST /user/login": (call) => {
    const { phoneCode, password, smsCode } = call.body;
    const phone = plainNumber(call.body.phone);
    const user = users.find((other) => other.phonenumber === phone && other.phoneCode === phoneCode);
    if (!user) refuse("This number isn't registered yet", "该手机号尚未注册", call);
    // The presence of smsCode chooses the check: a request that carries one is judged by the code
    // alone, even an empty one, and the password counts only when smsCode is absent.
    if (smsCode !== undefined ? !useCode(phone, smsCode) : !passwordFits(user, password)) {
      if (smsCode !== undefined) refuse("The code is wrong or has expired", "验证码错误或已过期", call);
      refuse("The password is wrong", "密码错误", call);
    }
    return startSession(user);
  },

  "POST /refresh": ({ body }) => {
    const token = renewSession(String(body.refresh_token));
    if (!token) throw new Refusal("登录状态已过期", 401);
    return { access_token: token };
  },
};
