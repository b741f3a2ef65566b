import dayjs from "dayjs";
import { sum } from "es-toolkit";

/** GB 11643-1999: area, birth date, sequence, check character. */
const layout = /^[1-9]\d{5}(?:19|20)\d\d(?:0[1-9]|1[0-2])(?:0[1-9]|[12]\d|3[01])\d{3}[\dX]$/;
/** ISO 7064 MOD 11-2. */
const weights = [7, 9, 10, 5, 8, 4, 2, 1, 6, 3, 7, 9, 10, 5, 8, 4, 2];
const checkCharacters = "10X98765432";

/** Whether the text is a resident identity number of the People's Republic of China. */
export function isIdentityNumber(text: string): boolean {
  const number = text.trim().toUpperCase();
  return layout.test(number) && number[17] === checkCharacters[sum(weights.map((weight, index) => weight * Number(number[index]))) % 11];
}

/** The holder of a valid number is an adult from the 18th birthday on. */
export function isAdult(identityNumber: string, today = dayjs()): boolean {
  return identityNumber.trim().slice(6, 14) <= today.subtract(18, "year").format("YYYYMMDD");
}
