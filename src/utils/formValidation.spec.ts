/*
 * Checks typed phone numbers and mail addresses against their patterns. Hand-picked numbers cover
 * the spellings of single calling codes, while a second test runs the phone library's example
 * numbers through the rows of the pattern table. That test therefore depends on the library's data
 * as well as on the table.
 */
import examples from "libphonenumber-js/examples.mobile.json";
import plans from "libphonenumber-js/metadata.max.json";
import { expect, test } from "vitest";
import { isValidEmail, isValidPhone } from "./formValidation";
import { phonePatterns } from "./formValidationPatterns";

// All but the digits is stripped from the number before the code is put in front, so "+86
// 13800000001" under "+86" is tested as "+868613800000001" and refused.
test.each([
  ["+86", "138 0000-0001", true],
  ["+86", "12800000001", false],
  ["+86", "+86 13800000001", false],
  ["+1", "(415) 555-2671", true],
  ["+1", "415 155 2671", false],
  ["+44", "07400 123456", true],
  ["+44", "7400 123456", false],
  ["+81", "090 1234 5678", true],
  ["+81", "90 1234 5678", true],
  ["+55", "11 96123-4567", true],
  ["+55", "011 96123-4567", true],
  ["+852", "05123 4567", true],
  ["+852", "4123 4567", false],
  ["+7", "912 345-67-89", true],
  ["+54", "911 2345 6789", true],
  ["+54", "11 2345 6789", false],
  ["+62", "812 3456 789", true],
  ["+62", "802 3456 789", false],
  // Made from the plans: the leading zero counts only where people write it.
  ["+33", "06 12 34 56 78", true],
  ["+33", "1 12 34 56 78", false],
  ["+34", "612 34 56 78", true],
  ["+34", "0612 34 56 78", false],
  ["+225", "01 23 45 67 89", true],
  ["+1242", "359-1234", true],
  ["+379", "312 345 6789", true],
  // Codes without a row
  ["+999", "12", true],
  ["+9", "123", false],
  ["86", "13800000001", false],
  [undefined, "13800000001", true],
])("the number %s %s: %s", (callingCode, number, valid) => {
  expect(isValidPhone(callingCode, number)).toBe(valid);
});

test("every country's example of a mobile number is valid", () => {
  // The first entry of a country's metadata is its calling code. Countries that share one, such as
  // the US and Canada, are tested against the same row.
  const countries = Object.entries(examples).map(([country, number]) => ({
    country,
    callingCode: `+${(plans.countries as Record<string, unknown[]>)[country]![0]}`,
    number,
  }));
  // Codes without a row are left out, as they would only test the "*" pattern. The row of "+44"
  // demands the leading zero, which the examples lack, so it is added here.
  const refused = countries.filter(
    ({ callingCode, number }) => phonePatterns[callingCode] && !isValidPhone(callingCode, callingCode === "+44" ? `0${number}` : number),
  );
  // Kazakh numbers begin with a 7, which the row of "+7" leaves out.
  expect(refused.map(({ country }) => country)).toEqual(["KZ"]);
});

test.each([
  ["mira.solen+music@mail.example", true],
  ["o'neill@sub.mail.example", true],
  ["mira", false],
  ["mira@example", false],
  ["mira solen@mail.example", false],
  ["mira@@mail.example", false],
  [".mira@mail.example", false],
  ["mira@-mail.example", false],
  ["mira@mail..example", false],
])("the address %s: %s", (address, valid) => {
  expect(isValidEmail(address)).toBe(valid);
});
