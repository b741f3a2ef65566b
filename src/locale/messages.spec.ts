import { createHash } from "node:crypto";
import { describe, expect, it } from "vitest";
import { messages } from "./messages";

const { en, "zh-Hans": zh } = messages;

const placeholdersOf = (text = "") => [...text.matchAll(/\{(\w+)\}/g)].map(([, name]) => name).sort();

const orderHash = (keys: string[]) => createHash("sha256").update(keys.join()).digest("hex").slice(0, 8);

const textsOf = (catalogue: typeof en) =>
  Object.entries(catalogue).flatMap(([group, texts]) => Object.entries(texts).map(([key, text]) => [`${group}.${key}`, text] as const));

describe("message catalogues", () => {
  // A change of the hash alone means that keys were renamed or moved.
  const groups = [
    ["auth", 32, 31, "d4b87c40"],
    ["music", 176, 176, "8aef86db"],
    ["showToast", 56, 56, "a74271f8"],
    ["settings", 28, 28, "fc97bf87"],
    ["my", 21, 21, "3622d8dc"],
    ["order", 131, 131, "fe26c1fd"],
    ["news", 32, 32, "d2d46223"],
    ["other", 1477, 1477, "0fd64f73"],
  ] as const;

  it("hold the same groups in the same order", () => {
    const names = groups.map(([name]) => name);
    expect(Object.keys(en)).toEqual(names);
    expect(Object.keys(zh)).toEqual(names);
  });

  it.each(groups)("%s: %i English and %i Chinese keys, in order", (name, inEnglish, inChinese, hash) => {
    const keys = Object.keys(en[name]);
    expect(keys).toHaveLength(inEnglish);
    expect(Object.keys(zh[name])).toHaveLength(inChinese);
    expect(orderHash(keys)).toBe(hash);
    expect(Object.keys(zh[name])).toEqual(keys.filter((key) => `${name}.${key}` !== "auth.seconds"));
  });

  it("ask callers for the same values in both languages", () => {
    const expected = {
      "other.cloudSpaceUsage": ["max", "used"],
      "other.batchUploadCloudPartial": ["fail", "success"],
      "other.confirmBatchDeleteLocal": ["count"],
      "other.selectedCount": ["count"],
      "other.confirmBatchDeleteCloud": ["count"],
      "other.batchDownloadDone": ["fail", "success"],
      "other.batchDeleteDone": ["fail", "success"],
      "other.tagHotSongsWithLabel": ["label"],
      "other.pairingWithDevice": ["name"],
      "other.maxCustomPresetLimit": ["count"],
      "other.customPresetDefaultName": ["index"],
      "other.confirmDeletePreset": ["name"],
      "other.syncToScreenSelected": ["count"],
      "other.confirmDeleteGalleryItems": ["count"],
      "other.pairWithDevice": ["deviceName"],
      "other.songIdeaTemplate": ["inspiration", "name", "theme"],
      "other.lyricLanguageMismatchContent": ["lang"],
      "other.expiresInDays": ["days"],
      "other.expiresInHours": ["hours"],
      // translate() fills these from the settings.
      "my.companyAddress": ["companyAddress"],
      "order.tamselToBeijing": ["shippingOrigin"],
      "other.companyProfile": ["companyProfile"],
      "other.copyrightStatement": ["complaintEmail"],
    };
    for (const catalogue of [en, zh]) {
      const found = textsOf(catalogue)
        .map(([key, text]) => [key, placeholdersOf(text)] as const)
        .filter(([, names]) => names.length > 0);
      expect(Object.fromEntries(found)).toEqual(expected);
    }
  });

  it("hold plain texts on one line", () => {
    for (const [key, text] of [...textsOf(en), ...textsOf(zh)]) {
      expect(text.replace(/\{\w+\}/g, ""), key).not.toMatch(/[{}\r\n\u2028\u2029]/);
    }
  });

  it("have exactly one empty text", () => {
    const empty = (catalogue: typeof en) => textsOf(catalogue).flatMap(([key, text]) => (text.trim() ? [] : key));
    expect(empty(en)).toEqual(["other.totalItem"]);
    expect(en.other.totalItem).toBe("");
    expect(empty(zh)).toEqual([]);
  });
});
