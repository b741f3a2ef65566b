/*
 * Pins the share formats in both directions. One fixed design and its stored code are checked for
 * writing and for reading; then come design links, summaries, cloud shares and the launch text in
 * which a link arrives. The design cases share `design`, `code` and `older`, so changing one of
 * these constants moves several expectations at once. The code is compared literally, which
 * catches a change to the format that a mere round trip through writer and reader would miss.
 */
import { expect, test, vi } from "vitest";
import { settings } from "@/settings";
import { parseCloudShareLink, parseCloudShareText } from "./cloudShareCode";
import { encodeCustomShareCode } from "./customShareCode";
import { parseCustomShareLink, parseCustomShareText, summaryOf } from "./customShareText";
import { normalizeLaunchArgs } from "./shareLink";

const ts = 1750000000000;

/** A code that other versions have written and must go on reading. */
const code = "ClcfR04fWkscTl9WHl1DQlYGUFRRRVdFRxAPTDI0XUlFH0BDEBVKFA8QFAZGjO-Tkd3EQhUaSk48Qi9dXlZCLChFRwAPTFhYWVVEHVxRXkRVQl4O";
/**
 * The Chinese file name takes text beyond ASCII through the code; it must come back as it is,
 * without percent escapes.
 */
const picture = "faces/雾紫.png";
/**
 * The empty `optionValue` and `summary` matter: `toEqual` tells an empty text from a missing
 * field, so a reader that dropped them would fail.
 */
const design = {
  spuId: "31",
  categoryId: "4",
  customDetail: [
    { typeId: 1, optionId: 12, optionValue: settings.objectStoreAcceleratedUrl + picture },
    { typeId: 8, optionId: 81, optionValue: "" },
  ],
  summary: "",
  ts,
};

test("a design is written as the code that every version reads", () => {
  // With the clock held at `ts`, the result is the same whether the written time comes from the
  // design or from the clock.
  vi.useFakeTimers({ now: ts });
  const [face, shell] = design.customDetail;
  const plainAddress = face!.optionValue.replace("https:", "http:");
  // The input differs from `design` in form: a numeric `spuId`, a textual `typeId` and an http
  // address. It must still give the same code, which reads back as "31", 1 and https.
  const written = encodeCustomShareCode({
    ...design,
    spuId: 31,
    customDetail: [{ ...face!, typeId: "1", optionValue: plainAddress }, shell!],
  });
  // Real time returns before the first assertion, so a failed one can't leave the clock frozen for
  // later tests.
  vi.useRealTimers();
  expect(written).toBe(`VC#${code}#`);
  expect(encodeCustomShareCode({ ...design, spuId: "" })).toBe("");
  expect(encodeCustomShareCode({ ...design, customDetail: [] })).toBe("");
});

/**
 * The note holds a quoted opening brace. A search for the end of the JSON that counted braces
 * inside strings would end one level too deep and find no design.
 */
const older = { ...design, customDetail: [{ typeId: 1, optionId: 2, optionValue: "~g/a.png", note: 'a "{" b' }] };

// Between them the cases require that white space inside a code is ignored, that both base64
// alphabets and padding are read, that an empty `VC##` doesn't stop the search, and that the
// closing # may be missing after the other marker.
test.each([
  ["a Chinese message", `我定制了一副耳机\n识别码：VC#${code}# 快来看看`],
  ["an English message, broken in the middle", `Take a look!\nCode: VC#${code.slice(0, 40)}\n ${code.slice(40)}#`],
  ["the other alphabet, padded", `VC#${code.replaceAll("-", "+").replaceAll("_", "/")}==#`],
  ["the other marker behind an empty code", `VC## #VornelCustom#${code}`],
  ["two codes", `VC#${code}#VC#abc#`],
])("a design is found in %s", (_, text) => {
  expect(parseCustomShareText(text)).toEqual(design);
});

test.each([
  ["older versions' text", `看看 VORNEL_CUSTOM_SHARE:${JSON.stringify(older)} {再见}`],
  ["bare JSON", `看看 ${JSON.stringify(older)}`],
])("a design is found in %s", (_, text) => {
  // In the older form "~g/" stands for the regional storage address, so "~g/a.png" is expected as
  // that address followed by "a.png". The unknown `note` is kept.
  const [option] = older.customDetail;
  expect(parseCustomShareText(text)).toEqual({
    ...older,
    customDetail: [{ ...option, optionValue: `${settings.objectStoreRegionalUrl}a.png` }],
  });
});

// The first case sets the precedence: once a code is present but unreadable, the JSON next to it
// isn't used as a substitute.
test.each([
  ["a damaged code, even beside a whole design", `VC#${code.slice(3)}# ${JSON.stringify(older)}`],
  ["bytes that are no text", "VC#ClcfR04fWkscTl9W0k4c#"],
  ["only options without an id", "VC#ClcfR04fWkscTl9WHl1DQlYBUFQoKkRFVSkBLVlDWTgpAU4VTE5UDw#"],
  ["braces that never close", '{"spuId":"1","customDetail":[{'],
  ["ordinary words", "See you at 8?"],
  ["nothing", ""],
])("there is no design in %s", (_, text) => {
  vi.spyOn(console, "info").mockReturnValue();
  expect(parseCustomShareText(text)).toBeUndefined();
});

// The whole text has to be escaped in the link, since the # in `VC#` would otherwise end the
// query. The real fragment, `#top`, is left out.
test("design links carry a bare code or a whole text", () => {
  expect(parseCustomShareLink(`vornel://custom-share?d=${code}`)).toEqual(design);
  expect(parseCustomShareLink(`vornel://Custom-Share?x=1&payload=${encodeURIComponent(`VC#${code}#`)}#top`)).toEqual(design);
  expect(parseCustomShareLink("vornel://custom-share?code=1")).toBeUndefined();
});

test.each([
  ["Model: V3\nEar shape: round\nCode: VC#abc#", "Model: V3\nEar shape: round"],
  ["耳型：圆\n识别码：VC#abc#", "耳型：圆"],
  ["{}", ""],
])("the summary of %j is what stands before the code", (text, summary) => {
  expect(summaryOf(text)).toBe(summary);
});

/**
 * Compares just the two codes, so the other fields of a cloud share don't matter to the link
 * cases.
 */
const both = (shareCode: string, extractCode: string) => expect.objectContaining({ shareCode, extractCode });

// In the second link the query's Zz9 beats Ab12 from the path, and "a=b" shows that a pair is
// split at its first equals sign. Without an extract code there is no share.
test.each([
  ["https://vornel.example/#/cloud-share/Ab%2012?pwd=7788", both("Ab 12", "7788")],
  ["vornel://cloud-share/Ab12/?EXTRACT_CODE=1&shareCode=Zz9&code=a=b#top", both("Zz9", "a=b")],
  ["vornel://open?share_code=Zz9&code=1&pwd=2", both("Zz9", "2")],
  ["vornel://cloud-share/Ab12", undefined],
])("the cloud share of the link %s", (link, share) => {
  expect(parseCloudShareLink(link)).toEqual(share);
});

// Types are evened out: 12 becomes "12" and "3" becomes 3. A missing time becomes 0, for which
// `receive` in pendingShares skips the age check. The marker must open the text, apart from white
// space.
test.each([
  [
    ' VORNEL_CLOUD_SHARE:{"shareCode":12,"extractCode":"7788","title":"雨","fileCount":"3","ts":5}\n',
    { shareCode: "12", extractCode: "7788", title: "雨", fileCount: 3, ts: 5 },
  ],
  ['VORNEL_CLOUD_SHARE:{"shareCode":"a","extractCode":"b"}', { shareCode: "a", extractCode: "b", title: "", fileCount: 0, ts: 0 }],
  ['VORNEL_CLOUD_SHARE:{"shareCode":"a"}', undefined],
  ['VORNEL_CLOUD_SHARE:{"shareCode":"a",', undefined],
  ['Look: VORNEL_CLOUD_SHARE:{"shareCode":"a","extractCode":"b"}', undefined],
])("the cloud share of the text %s", (text, share) => {
  expect(parseCloudShareText(text)).toEqual(share);
});

// A record with empty fields gives the empty text instead of its JSON. `url` stands in for a
// missing `path`, and "{path", which fails to parse, is returned unchanged.
test.each([
  [undefined, ""],
  [' {"name":"","path":"","query":""} ', ""],
  ['{"path":"cloud-share/Ab12","query":"code=7788"}', "cloud-share/Ab12?code=7788"],
  [{ url: " cloud-share/Ab12 " }, "cloud-share/Ab12"],
  ["{path", "{path"],
])("launch arguments %j read as %j", (value, text) => {
  expect(normalizeLaunchArgs(value)).toBe(text);
});
