/*
 * Checks which channel a phone is given and which addresses are opened for it. `holdPhone`
 * supplies the facts from two sources, the system record and the country in the user store, and a
 * substitute `urlOpener` observes the addresses. An opener that reports no error counts as a
 * success after a wait; one that calls `onError` sends `openAppStore` on to the next address.
 */
import { createPinia, setActivePinia } from "pinia";
import { beforeEach, expect, test, vi } from "vitest";
import { urlOpener } from "@/kit/openUrl";
import { type SystemInfo, system, systemInfo } from "@/kit/system";
import { userStore } from "@/store/user";
import { detectStoreChannel, openAppStore } from "./appStore";

beforeEach(() => setActivePinia(createPinia()));

function holdPhone(platform: SystemInfo["platform"], country: string, brand: string, model = "") {
  system.install({
    info: () => ({ platform, brand, model, systemVersion: "", apiLevel: 34, language: "en", appVersion: "1.0.00" }),
  });
  userStore().userIpCountry = country;
}

// Country goes before brand: an OPPO phone in the US gets the Play Store. A phone without a
// channel can still open a store, as Meizu does with mstore.
test.each([
  ["ios", "CN", "Apple", "appstore", "itms-apps"],
  ["android", "US", "OPPO", "playstore", "market"],
  ["android", "CN", "OnePlus", "oppo", "oppomarket"],
  ["android", "CN", "Samsung mini", "xiaomi", "mimarket"],
  ["android", "CN", "Samsung", undefined, "market"],
  ["android", "CN", "Meizu", undefined, "mstore"],
  ["android", "CN", "Baidu", "百度商店", "market"],
  ["android", "CN", "Unheard-of", undefined, "market"],
] as const)("an %s phone in %s made by %s updates from %s", async (platform, country, brand, channel, scheme) => {
  vi.useFakeTimers();
  holdPhone(platform, country, brand);
  expect(detectStoreChannel()).toBe(channel);
  const open = vi.fn();
  urlOpener.install({ open });
  const opened = openAppStore();
  // The opener stays silent, so the result comes from a timer; awaiting `opened` without moving
  // the clock would hang.
  await vi.advanceTimersByTimeAsync(400);
  expect(await opened).toBe(true);
  expect(open.mock.calls[0]![0]).toMatch(new RegExp(`^${scheme}:`));
  vi.useRealTimers();
});

test("every store is tried before the app gives up", async () => {
  holdPhone("android", "CN", "vivo");
  const asked: string[] = [];
  urlOpener.install({
    open(url, onError) {
      asked.push(url.split(":")[0]!);
      onError();
    },
  });
  expect(await openAppStore()).toBe(false);
  // The vendor's own scheme comes first, and the general market address follows only after an
  // https one has failed too.
  expect(asked).toEqual(["vivomarket", "https", "market", "https"]);
});

test("the vendor counts when brand and model name no maker", () => {
  holdPhone("android", "CN", "Nova");
  const info = { ...systemInfo(), vendor: "HUAWEI" };
  system.install({ info: () => info });
  expect(detectStoreChannel()).toBe("huawei");
});
