import { groupBy, uniq } from "es-toolkit";
import { parseUrl } from "../src/kit/url";
import { messages } from "../src/locale/messages";
import { routes } from "../src/routes";
import { exampleUserPhone, examples } from "../src/simulator/examples";
import { findBarriers } from "./accessibility";
import { Crawler, type Inspection } from "./crawler";
import { findLastLeaks, findLeaks, watchLeaks } from "./leaks";
import { findOldTexts } from "./languageChange";
import { expect, test } from "./phone";

/**
 * Every phone opens every route bare. To save time, the example addresses are left to one visitor and one user, and there is
 * no visitor on Android: only the login page differs for a visitor, and it has its own tests.
 */
const phones = [
  { platform: "android", language: "en", user: exampleUserPhone, withExamples: true },
  { platform: "ios", language: "zh-Hans", user: exampleUserPhone, withExamples: false },
  { platform: "ios", language: "zh-Hans", user: undefined, withExamples: true },
] as const;

/** Routes that redirect even from their example address. */
const redirecting = ["pages/guide/guide"];

/** What else is asked of every page, while it is in front. One phone is enough for what takes time. */
const inspectionsOf = ({ language, withExamples }: (typeof phones)[number]): Inspection[] =>
  language === "en" && withExamples ? [findLeaks, findBarriers, findOldTexts] : [findLeaks];

const rawKey = new RegExp(String.raw`\b(${Object.keys(messages.en).join("|")})\.[a-z]\w+`, "g");

/** One test a folder, so that workers share the crawl. Small folders go together, since each test starts the app. */
function batches() {
  const all: { folders: string[]; paths: string[] }[] = [];
  const byFolder = Object.entries(groupBy(routes, ({ path }) => path.split("/", 2).join("/")));
  for (const [folder, inFolder] of byFolder.toSorted(([, a], [, b]) => b.length - a.length)) {
    if (all.length === 0 || all.at(-1)!.paths.length >= 25) all.push({ folders: [], paths: [] });
    all.at(-1)!.folders.push(folder);
    all.at(-1)!.paths.push(...inFolder.map(({ path }) => path));
  }
  return all;
}

test("every example address belongs to a route", () => {
  expect(examples.filter((address) => !routes.some(({ path }) => path === parseUrl(address).route))).toEqual([]);
});

for (const { folders, paths } of batches()) {
  for (const device of phones) {
    const { withExamples, ...options } = device;
    const who = `${options.platform}, ${options.language}, ${options.user ? "logged in" : "visitor"}`;
    const ownExamples = withExamples ? examples.filter((address) => paths.includes(parseUrl(address).route)) : [];
    const addresses = uniq([...paths.map((path) => `/${path}`), ...ownExamples]);

    test(`every page opens (${who}): ${folders.join(", ")}`, async ({ phone }) => {
      test.setTimeout(30_000 + addresses.length * 5000);
      await watchLeaks(phone);
      const crawler = new Crawler(phone, options, inspectionsOf(device));
      await crawler.start();
      for (const address of addresses) {
        const { route } = parseUrl(address);
        const seen = await crawler.visit(address);
        const mustStay = options.user && ownExamples.includes(address) && !redirecting.includes(route);
        const faults = [
          ...(seen.wasOpened ? [] : ["the page didn't open"]),
          ...(seen.isBlank ? [`${seen.frontRoute} is blank`] : []),
          ...(mustStay && seen.frontRoute !== route ? [`the example redirects to ${seen.frontRoute}`] : []),
          ...seen.unanswered.map((url) => `no answer: ${url}`),
          ...seen.brokenPictures.map((url) => `missing picture: ${url}`),
          ...(seen.text.match(rawKey) ?? []).map((key) => `raw catalogue key: ${key}`),
          ...seen.faults,
          ...(await phone.errors.take()),
        ];
        expect.soft(faults, address).toEqual([]);
      }
      expect.soft(await findLastLeaks(phone), "after the last page").toEqual([]);
    });
  }
}
