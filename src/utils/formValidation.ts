import { phonePatterns } from "./formValidationPatterns";

/** Whether a number, as it was typed, is a mobile number under a calling code such as "+86". */
export function isValidPhone(callingCode = "+86", number: string): boolean {
  const code = callingCode.replace(/[^\d+]/g, "");
  const pattern = phonePatterns[code] ?? phonePatterns["*"]!;
  return pattern.test(code + number.replace(/\D/g, ""));
}

const emailPattern = /^[\w!#$%&'*+/=?^`{|}~-]+(?:\.[\w!#$%&'*+/=?^`{|}~-]+)*@(?:[a-z\d](?:[a-z\d-]*[a-z\d])?\.)+[a-z\d-]{2,}$/i;

export const isValidEmail = (text: string): boolean => emailPattern.test(text);
