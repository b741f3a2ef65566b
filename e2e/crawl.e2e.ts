import { routes } from "../src/routes";
import { expect, test } from "./phone";

const phones = [
  { platform: "android", language: "en" },
  { platform: "ios", language: "zh-Hans" },
] as const;

for (const kind of phones) {
  for (const user of [undefined, "13800000009"]) {
    test(`every page opens: ${kind.platform}, ${kind.language}, ${user ? "logged in" : "visitor"}`, async ({ phone }) => {
      test.setTimeout(180_000);
      await phone.start({ ...kind, user });
      await phone.shows("pages/pure_music/pure_music");
      const missing: string[] = [];
      phone.page.on("response", (response) => {
        if (response.status() === 404) missing.push(response.url());
      });
      for (const { path, isTab } of routes) {
        await (isTab ? phone.switchTab(`/${path}`) : phone.open(`/${path}`));
        const texts = await phone.page.locator("#screen").innerText();
        expect(texts.match(/\b(auth|music|showToast|settings|my|order|news|other)\.[a-z]\w+/g), path).toBeNull();
        expect(await phone.errors.take(), path).toEqual([]);
        expect(missing, path).toEqual([]);
        if (!isTab) await phone.systemBack();
      }
    });
  }
}
