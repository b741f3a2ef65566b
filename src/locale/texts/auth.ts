import type { Texts } from "../types";

/** Login and registration. */
export const auth = {
  welcome: ["Welcome", "欢迎"],
  passwordLogin: ["Password", "密码登录"],
  captchaLogin: ["SMS Code", "验证码登录"],
  accountPlaceholder: ["Enter your account or mobile number", "请输入账号/手机号"],
  pwdPlaceholder: ["Please Enter", "请输入密码"],
  pwdPlaceholderAgain: ["Please enter your pwd again", "请再次输入密码"],
  phoneLogin: ["Please Enter", "请输入手机号"],
  captchaPlaceholder: ["Please Enter", "请输入验证码"],
  captchaBtn: ["Get Code", "获取验证码"],
  login: ["Log In", "登录"],
  noAccount: ["No account?", "没有账号？"],
  toRegistration: ["Go to Register", "去注册"],
  otherLogin: ["Other Logins", "其他登录方式"],
  protocol: ["Agree to", "我已阅读并同意音乐"],
  agreement: ["《Terms of Service》", "《用户协议》"],
  privacy: ["《Privacy Policy》", "《隐私政策》"],
  and: ["and", "和"],
  wxLogin: ["WeChat Login", "微信登录"],
  wxOneClickLogin: ["One-Tap WeChat Login", "微信一键登录"],

  phoneTip: ["Please ensure the mobile number is correct", "请确认手机号码输入无误"],
  codeRetry: ["Resend", "重新获取"],
  seconds: ["seconds", null],
  agreementTip: ["Please agree to the terms first", "请先阅读并同意相关协议"],
  codeTip: ["Please get the verification code first", "请先获取验证码"],
  codeError: ["Invalid verification code", "验证码不符合"],
  wxError: ["WeChat login failed, please try another method", "微信登录失败,请使用其他登录方式"],
  loginSuccess: ["Login successful", "登录成功"],

  invitationLabel: ["Invitation Code", "邀请码"],
  registerBtn: ["Register", "注册"],
  toLogin: ["Go to Login", "去登录"],
  completeInfoTip: ["Please fill in all fields", "请填写完整信息"],
  passwordInconsistency: ["The passwords don't match", "两次输入的密码不一致"],
} as const satisfies Texts;
