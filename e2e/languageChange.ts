import type { Locale } from "../src/locale";
import { messages } from "../src/locale/messages";
import type { Phone } from "./phone";

/** Texts that a fresh start in the other language shows as well, and why. */
const sameInBoth: { line: RegExp; reason: string }[] = [
  { line: /: English$/, reason: "a language is called by its own name" },
  { line: /voice-custom/, reason: "what a voice prompt says" },
  { line: /pay-detail/, reason: "a design is described in the language in which it was made" },
  { line: /: (Stage|Home)$/, reason: "the names of an earphone and of a Wi-Fi network" },
];

const wordings = (language: Locale) => new Set(Object.values(messages[language]).flatMap((texts) => Object.values(texts)));
const english = wordings("en");
const chinese = wordings("zh-Hans");

/** How long a page may take to load what the server has to translate, in ms. */
const loadTime = 2000;

/** Switches an English phone to Chinese while a page is open, and names the texts of the app that stay English. */
export async function findOldTexts({ page }: Phone, address: string) {
  // Some pages show a text from their address.
  const given = decodeURIComponent(address);
  const isOld = (text: string) =>
    text !== "" &&
    english.has(text) &&
    !chinese.has(text) &&
    !given.includes(text) &&
    !sameInBoth.some(({ line }) => line.test(`${given}: ${text}`));

  await page.evaluate(returnIn, "zh-Hans");
  const deadline = Date.now() + loadTime;
  let old: string[];
  do old = (await page.evaluate(readLines)).filter(isOld);
  while (old.length > 0 && Date.now() < deadline);
  await page.evaluate(returnIn, "en");
  return old.map((text) => `doesn't follow the language: ${text}`);
}

// The functions below run in the page.

/** As after a visit to the language page: the page is shown again. */
function returnIn(language: string) {
  phone.moveApp(false);
  phone.state.language = language;
  phone.moveApp(true);
}

async function readLines() {
  await new Promise((resolve) => setTimeout(resolve, 30));
  const pages = [...document.querySelectorAll<HTMLElement>("#screen [data-route]:not(.covered, .leaving)")];
  // Some titles are numbered.
  return pages.flatMap((page) => page.innerText.split("\n")).map((line) => line.trim().replace(/^\d+\./, ""));
}
