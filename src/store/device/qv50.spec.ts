/*
 * Runs the QV50 store and the filter store against a simulated DAC whose methods, registers and
 * reach the tests change. Each test starts the store up and then compares what the stores show
 * with what the DAC holds or what was recorded. The connection history is mocked, so just the
 * calls to it are checked.
 */
import { expect, test, vi } from "vitest";
import { dacs } from "@/simulator/devices/dacs";
import { answering, outcomeOf, useTestDacs } from "@/simulator/devices/testDacs";
import { storage } from "@/storage";
import { recordConnection } from "./connectHistory";
import { useFilterModelStore } from "./dacFilters";
import { useQV50Store } from "./qv50";

vi.mock("./connectHistory");

const overrides = useTestDacs();

// The rows are a success code given as text, a reply that isn't JSON, a refusal whose empty
// message gets the fallback text, and a plugin without the method.
test.each([
  [answering('{"code":"0"}'), 0, "初始化成功"],
  [answering("ready"), -1, "解析初始化结果失败"],
  [answering('{"code":3,"msg":""}'), -1, "初始化失败：未知错误"],
  [undefined, -1, "插件缺少initUsbConnection方法"],
])("start-up %# resolves with its code and text", async (method, code, msg) => {
  overrides.initUsbConnection = method;
  const store = useQV50Store();
  expect(await outcomeOf(store.initQV50())).toEqual({ code, msg });
  expect(store.isQV50Ready()).toBe(code === 0);
  expect(vi.mocked(recordConnection).mock.calls).toEqual(code === 0 ? [[2]] : []);
});

// The change of user resets the store, so the second start-up records the connection again.
test("a DAC that stays connected is recorded for the next user as well", async () => {
  storage.set("user-id", 7);
  const store = useQV50Store();
  await outcomeOf(store.initQV50());
  storage.set("user-id", 8);
  expect(store.isQV50Ready()).toBe(false);
  await outcomeOf(store.initQV50());
  expect(recordConnection).toHaveBeenCalledTimes(2);
});

test("the filter in use is the DAC's, and none without its answer", async () => {
  await outcomeOf(useQV50Store().initQV50());
  const filters = useFilterModelStore();
  dacs.qv50.registers.filter = 4;
  expect(filters.selectFilter).toBe("");
  await outcomeOf(filters.readFilter());
  expect(filters.selectFilter).toBe("SLOW-PC");
  dacs.qv50.inReach = false;
  await outcomeOf(filters.readFilter());
  expect(filters.selectFilter).toBe("");
});

test("refused filters fall back to the last one that the DAC took", async () => {
  await outcomeOf(useQV50Store().initQV50());
  const filters = useFilterModelStore();
  const send = (position: number) => filters.sendFilter(filters.filterList[position]!);
  await outcomeOf(send(4));
  dacs.qv50.inReach = false;
  // Both are sent before either is answered, so the second must fall back to NON-OS and not to the
  // refused choice of the first.
  const refused = Promise.allSettled([send(1), send(2)]);
  expect(filters.selectFilter).toBe("SLOW-LL");
  expect(await outcomeOf(refused)).toMatchObject([{ status: "rejected" }, { status: "rejected" }]);
  expect([filters.selectFilter, dacs.qv50.settings.filter]).toEqual(["NON-OS", 5]);
});
