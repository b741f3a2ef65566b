import { vi } from "vitest";
import { inPage } from "@/composables/testing";
import { setLocale } from "@/locale";
import { apiRequest } from "@/request";

/** Opens a settings page for a speaker that answers with `echo`. The test must mock "@/request". */
export async function withSpeaker<Echo, Result>(echo: Echo, use: () => Result) {
  const speaker = { echo, isOffline: false, sent: [] as unknown[] };
  setLocale("en");
  vi.mocked(apiRequest).mockImplementation(async ({ url, data }) => {
    if (!url.includes("/module/")) speaker.sent.push(data);
    if (speaker.isOffline) throw { code: 500, msg: "Offline" };
    return { data: speaker.echo } as never;
  });
  return { ...(await inPage({ id: "Q8" }, use)), speaker };
}
