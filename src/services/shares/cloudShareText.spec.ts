/*
 * Checks the text made for a new cloud share against the various shapes of reply that the server
 * may give, with the request mocked.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { setLocale, translate } from "@/locale";
import { createCloudShare } from "@/request/cloudDrive";
import { settings } from "@/settings";
import { createCloudShareText } from "./cloudShareText";

vi.mock("@/request/cloudDrive");

beforeEach(() => setLocale("en"));

/**
 * The file ID of 0 makes the item's own ID, 9, the one that is sent.
 */
function share(reply: object, title?: string) {
  vi.mocked(createCloudShare).mockResolvedValue(reply as never);
  return createCloudShareText({ fileId: 0, id: 9, title }, 0);
}

test("the text names the file, the link and the code", async () => {
  expect((await share({ data: { shareUrl: "/share/abc", extractCode: "12" } }, "Tide"))?.split("\n")).toEqual([
    translate("showToast.cloudShareTextIntro"),
    "Shared content: Tide",
    `Link: ${settings.cloudShareBaseUrl}/#/share/abc`,
    "Extraction code: 12",
  ]);
  expect(createCloudShare).toHaveBeenLastCalledWith({ fileIds: [9], expireDays: 0 });
});

// The first reply has no data wrapper and uses the underscore names. Neither case has a title, so
// that line is missing from the text.
test.each([
  [{ share_url: "HTTPS://x.example/a", extract_code: "12" }, "HTTPS://x.example/a"],
  [{ data: { url: "javascript:alert(1)", extractCode: "12" } }, settings.cloudShareBaseUrl],
])("%j links to %s", async (reply, link) => {
  // Dropping the first line leaves out the translated introduction.
  expect((await share(reply))?.split("\n").slice(1)).toEqual([`Link: ${link}`, "Extraction code: 12"]);
});

// A link without a code is useless to the receiver, and so is a code without a link.
test.each([{ shareUrl: "/share/abc" }, { extractCode: "12" }])("%j is no share", async (data) => {
  expect(await share({ data })).toBeUndefined();
});
