/*
 * Runs the real store, preview values, sharing and restoring against a mocked server with a small
 * option tree. Before each test the store is loaded afresh with model 1 current, and the tests
 * then change it through the shared variable `store`. Complete designs are checked for entries,
 * price and text and sent through a share message and back. The rest covers gaps, reloads that
 * overlap with typing or with each other, changes of user, and opening the wizard with a design
 * under fake timers.
 */
import { createPinia, setActivePinia } from "pinia";
import { afterEach, beforeEach, describe, expect, test, vi } from "vitest";
import { effectScope, nextTick } from "vue";
import type { CustomOption, OptionGroup } from "@api/customization";
import { clipboard } from "@/kit/clipboard";
import { hideToast, toast } from "@/kit/dialogs";
import { shareSheet } from "@/kit/share";
import { setLocale, translate } from "@/locale";
import { parseCustomShareText } from "@/services/shares/customShareText";
import { storage } from "@/storage";
import { type CustomizationStore, customizationStore } from "@/store/customization";
import { customShowName } from "@/store/customization/designTexts";
import { firstGap } from "./completeness";
import { uploadListOf } from "./panels/pictureUpload";
import { previewValues } from "./previewValues";
import { applyCustomConfig } from "./restoreDesign";
import { shareDesign } from "./shareDesign";
import { useWizardStart } from "./useWizardStart";

/**
 * Vitest lifts vi.mock above the imports, so the functions that its factories return have to be
 * lifted too. One object serves both modules.
 */
const server = vi.hoisted(() => ({ getCustomCategories: vi.fn(), getCustomOptions: vi.fn(), getOrderDesign: vi.fn() }));
vi.mock("@/request/customization", () => server);
vi.mock("@/request/customOrders", () => server);

type Choice = [optionId: number, optionValue: string, price?: number, sort?: number];

function group(typeId: number, head: Choice, ...choices: Choice[]): OptionGroup {
  // Every option starts with a text in exti. The gap tests that fill only one letter count on
  // loading to clear it, or the other side would pass as filled.
  const option = ([optionId, optionValue, price = 0, sort = 0]: Choice): CustomOption => {
    return { typeId, optionId, optionValue, price, sort, image: `/${optionId}.png`, exti: "left over" };
  };
  return { firstLevel: option(head), secondLevel: choices.map(option) };
}

// prettier-ignore
const tree = () => [
  group(1, [1, "colour"], [10, "solid", 0.1, 1], [11, "clear", 1, 1], [12, "glitter", 2, 2], [13, "pearl", 0, 2], [14, "matte", 0, 2], [15, "plain", 0, 2], [18, "#111111", 0.2, 3], [19, "#ff0000", 4, 3]),
  group(1, [2, "own"], [16, "left", 5], [17, "right", 6]),
  group(1, [3, "presets"], [20, "wood", 7], [21, "stars", 8]),
  group(8, [4, "shell"], [40, "solid"], [41, "clear", 10], [42, "#", 0, 1], [43, "#00ff00", 20, 1]),
  group(2, [5, "letters"], [26, "left", 30], [27, "right", 30]),
  group(2, [6, "pictures"], [28, "left", 40], [29, "right", 40]),
  group(2, [7, "presets"], [50, "brand"], [51, "moon", 50]),
  group(3, [8, "mold", 400]),
];

/**
 * The base price shows which model a total belongs to: 1000 for model 1, 3000 for model 3.
 */
const model = (spuId: number) => ({
  spuId,
  spuName: `M${spuId}`,
  basePrice: spuId * 1000,
  modeling: { moFile: "m.glb", moColor: "#abcdef" },
});

/**
 * A new Pinia gives a store without the choices made in the previous one.
 */
async function openStore() {
  setActivePinia(createPinia());
  const store = customizationStore();
  await store.getDataList();
  return store;
}

let store: CustomizationStore;

beforeEach(async () => {
  // This has to come before the replies are set, since it wipes implementations as well as call
  // counts.
  vi.resetAllMocks();
  vi.spyOn(console, "warn").mockReturnValue();
  // The expected descriptions below are in Chinese.
  setLocale("zh-Hans");
  hideToast();
  server.getCustomCategories.mockResolvedValue({
    data: [
      { categoryId: 1, categoryName: "S1", customSpuList: [model(1)] },
      { categoryId: 2, categoryName: "S2", customSpuList: [model(2), model(3)] },
    ],
  });
  // Builds a new tree for each call. The tests write into the options, and a single resolved value
  // would carry those changes into the next load.
  server.getCustomOptions.mockImplementation(async () => ({ data: tree() }));
  store = await openStore();
});
afterEach(() => vi.useRealTimers());

/**
 * Values go by side, and a side without a value stays as it was.
 */
function fill(part: OptionGroup | undefined, field: "exti" | "image", ...values: string[]) {
  for (const [side, value] of values.entries()) part!.secondLevel[side]![field] = value;
}

function chooseMold(contact: string) {
  store.privateMoldNav = "private";
  store.privateMold.firstLevel!.exti = contact;
}

/**
 * Each `choose` starts from the freshly loaded store, and `price` is the base price plus the
 * prices of the chosen entries. `text` needs to be only a part of the description.
 */
const designs = [
  {
    name: "the first choices",
    // 1000 + 0.1 + 0.2 has to be exactly 1000.3, which plain floating-point addition can miss. The
    // "plain" entry is part of the design, but the description leaves it out.
    choose() {},
    entries: "10=solid 15=plain 18=#111111 40=solid 42=# 50=brand",
    price: 1000.3,
    text: "型号类别：S1；耳机型号：M1；私模定制：无；面板定制：solid,#111111；腔体定制：solid,#abcdef；logo定制：brand；",
  },
  {
    name: "colours, letters and a private mold",
    // 1000 for the model, 1 + 2 + 4 for the faceplate, 10 + 20 for the shell, 30 + 30 for the
    // letters and 400 for the mold make 1497.
    choose() {
      store.$patch({ customOpacityCurrent: 1, customAppearanceCurrent: 0, customColorCurrent: 1 });
      store.$patch({ cavityOpacityCurrent: 1, cavityColorCurrent: 1, logoCurrent: 0 });
      fill(store.logoList[0], "exti", "A", "王");
      chooseMold("13912345678");
    },
    entries: "11=clear 12=glitter 19=#ff0000 41=clear 43=#00ff00 26=A 27=王 8=13912345678",
    price: 1497,
    text: "私模定制：私模定制；面板定制：clear,glitter,#ff0000；腔体定制：clear,#00ff00；logo定制：左文字,右文字；",
  },
  {
    name: "own pictures",
    // Both sides are charged even when they show the same picture: 1000 + 5 + 6 + 40 + 40 = 1091.
    choose() {
      store.$patch({ customCurrent: 1, logoCurrent: 1 });
      fill(store.customList[1], "image", "f.png", "f.png");
      fill(store.logoList[1], "image", "l.png", "r.png");
    },
    entries: "16=f.png 17=f.png 40=solid 42=# 28=l.png 29=r.png",
    price: 1091,
    text: "面板定制：上传左边,上传右边；腔体定制：solid,#abcdef；logo定制：上传左边,上传右边；",
  },
  {
    name: "presets on a model of the second series",
    // The second model of the second series has spuId 3, so the sum is 3000 + 8 + 50 = 3058.
    async choose() {
      await store.selectModel(1, 1);
      store.$patch({ customCurrent: 2, customDefaultCurrent: 1, logoDefaultCurrent: 1 });
    },
    entries: "21=stars 40=solid 42=# 51=moon",
    price: 3058,
    text: "型号类别：S2；耳机型号：M3；私模定制：无；面板定制：stars；",
  },
];

/**
 * The order counts too, because the entries are compared as one text.
 */
const entriesOf = ({ customDetail }: CustomizationStore) => customDetail.map((entry) => `${entry.optionId}=${entry.optionValue}`).join(" ");

/**
 * Returns the spy on the share sheet, from which a test can read the message that was sent.
 */
function installSharing({ copies = true, isShared = true } = {}) {
  const shareText = vi.fn(async (_message: string) => isShared);
  clipboard.install({
    read: async () => "",
    write: () => (copies ? Promise.resolve() : Promise.reject(new Error())),
    changeCount: () => 0,
  });
  shareSheet.install({ show: async () => -1, hide() {}, shareText });
  return shareText;
}

describe.each(designs)("a design with $name", ({ choose, entries, price, text }) => {
  test("has its entries, price and description", async () => {
    await choose();
    // An undefined gap means that the design is complete.
    expect([entriesOf(store), store.totalPrice, firstGap(store)]).toEqual([entries, price, undefined]);
    expect(customShowName(store)).toContain(text);
  });

  test("comes back from its share message over other choices", async () => {
    await choose();
    const shareText = installSharing();
    await shareDesign(store);
    const message = shareText.mock.calls[0]![0];
    // The description names a colour in words, so no "#" may follow a colon or comma.
    expect(message, "a colour by its code").not.toMatch(/[：,]#/);
    store = await openStore();
    // Moves the choices away from the shared ones, so that restoring has to set them back. That
    // includes the mold, which must return to "no" for designs without one.
    store.$patch({ customCurrent: 2, customAppearanceCurrent: 2, cavityColorCurrent: 1, logoCurrent: 1, privateMoldNav: "private" });
    await applyCustomConfig(store, parseCustomShareText(message)!);
    // A private mold is for the friend's own ears, so the friend is the one to call.
    expect([entriesOf(store), store.totalPrice]).toEqual([entries.replace("8=13912345678", "8="), price]);
  });
});

// Options 16 and 17 are the left and right picture. The address on another host ends up empty,
// while the path under the uploads stays.
test("a design that somebody shares brings no picture from elsewhere", async () => {
  const pictures = ["https://elsewhere.example/left.png", "/media/uploads/right.png"];
  const customDetail = pictures.map((optionValue, side) => ({ typeId: 1, optionId: 16 + side, optionValue }));
  await applyCustomConfig(store, { spuId: 1, categoryId: 1, customDetail });
  expect(store.customList[1]!.secondLevel.map(({ image }) => image)).toEqual(["", "/media/uploads/right.png"]);
});

// The order of the checks matters as well: the row with neither faceplate pictures nor logo
// letters expects the faceplate to be told first. Letters made of spaces count as empty.
test.each([
  ["order.waitForModelLoading", () => delete store.model!.modeling],
  ["order.step2CustomPrivateMoldNoContact", () => chooseMold("")],
  ["order.step2CustomPrivateMoldInvalidContact", () => chooseMold("123")],
  ["order.step3PanelCustomizationNoGraphics", () => store.$patch({ customCurrent: 1, logoCurrent: 0 })],
  ["order.step3NoPresetPanel", () => (store.customList[(store.customCurrent = 2)]!.secondLevel = [])],
  ["other.step4LogoLeftEmpty", () => fill(store.logoList[(store.logoCurrent = 0)], "exti", "  ", "B")],
  ["other.step4LogoRightEmpty", () => fill(store.logoList[(store.logoCurrent = 0)], "exti", "A")],
  ["other.step5LogoLeftGraphicMissing", () => (store.logoCurrent = 1)],
  ["other.step5LogoRightGraphicMissing", () => fill(store.logoList[(store.logoCurrent = 1)], "image", "l.png")],
])("an incomplete design is told by %s", (text, spoil) => {
  // Runs inside the test because `store` is still unset when the table is built.
  spoil();
  expect(firstGap(store)).toBe(text);
});

describe("loading options", () => {
  test("keeps the presets' pictures and the choices, but for one beyond its new list", async () => {
    // The shell has only two colours, so position 5 falls back to the first, 42. The other two
    // positions exist in the new list and stay: 19 and 51.
    store.$patch({ customColorCurrent: 1, cavityColorCurrent: 5, logoDefaultCurrent: 1 });
    await store.selectModel(1, 0);
    expect(entriesOf(store)).toBe("10=solid 15=plain 19=#ff0000 40=solid 42=# 51=moon");
    expect(store.chosen.logo[0]!.image).toBe("/51.png");
  });

  test("drops the reply for a model that is no longer current", async () => {
    let answer!: (reply: object) => void;
    // Only the first request waits for `answer`; the second gets the usual tree at once.
    server.getCustomOptions.mockReturnValueOnce(new Promise((resolve) => (answer = resolve)));
    const slow = store.selectModel(1, 0);
    await store.selectModel(1, 1);
    // Applied by mistake, this late and empty reply would leave no groups instead of three.
    answer({ data: [] });
    await slow;
    expect(store.customList).toHaveLength(3);
  });

  test("goes back to the model whose options it has after a failure, and can be tried again", async () => {
    await store.selectModel(1, 0);
    // The first reply never comes and the second fails. The switch to model 3 is therefore still
    // pending when model 1 is refused, and the store has to return to model 2, the last one whose
    // options arrived.
    server.getCustomOptions.mockReturnValueOnce(new Promise(() => {})).mockRejectedValueOnce({ code: 500 });
    store.changeTypeCurrent(1);
    expect([await store.selectModel(0, 0), store.model?.spuId, store.series?.categoryId]).toEqual([false, 2, 2]);
    await store.selectModel(0, 0);
    expect(store.model?.spuId).toBe(1);
  });

  test("keeps what is typed, uploaded or still uploading while they load, and empties what was there before", async () => {
    // Looked up on every call, because loading may put another option object in this place.
    const own = () => store.customList[1]!.secondLevel[0]!;
    const enter = (letters: string[], notes: string) => {
      fill(store.logoList[0], "exti", ...letters);
      store.logoList[1]!.firstLevel.exti = notes;
    };
    // These values are there before the load starts, so they have to be gone after it.
    enter(["old", "old"], "old");
    own().image = "old.png";
    let answer!: (reply: object) => void;
    server.getCustomCategories.mockReturnValueOnce(new Promise((resolve) => (answer = resolve)));
    const load = store.getDataList();
    chooseMold("13912345678");
    // Typed during the load, but the left letter is the same as before and counts as old. Only the
    // right one survives, which gives ["", "new"].
    enter(["old", "new"], "new");
    const upload = uploadListOf([own()]);
    upload.splice(0, 1, { status: "uploading", url: "/on-the-phone.png" });
    // Lets watchers see the upload before the reply arrives.
    await nextTick();
    answer({ data: store.category });
    await load;
    expect(store.logoList[0]!.secondLevel.map(({ exti }) => exti)).toEqual(["", "new"]);
    expect([store.logoList[1]!.firstLevel.exti, store.privateMold.firstLevel!.exti]).toEqual(["new", "13912345678"]);
    // The upload began on an option from before the load, and its result still has to reach the
    // current one.
    Object.assign(upload[0]!, { status: "success", url: "new.png" });
    await nextTick();
    expect(own().image).toBe("new.png");
  });

  test("asks nothing for the current series or model", () => {
    store.changeCategory(0);
    store.changeTypeCurrent(0);
    // The one call is the load in beforeEach.
    expect(server.getCustomOptions).toHaveBeenCalledOnce();
  });
});

test("a design outlasts a visitor's login and an expired session, but the next user doesn't inherit its phone number", () => {
  chooseMold("13912345678");
  // Removing the id stands for the end of a session and setting it for a login. The state is read
  // right after that without waiting, so the store has to react synchronously.
  const isKeptFor = (userId: number) => {
    storage.remove("user-id");
    storage.set("user-id", userId);
    return JSON.stringify(store.$state).includes("13912345678");
  };
  // The order matters: a visitor logs in as 5, 5 returns after an expired session, and then 6
  // takes over.
  expect([5, 5, 6].map(isKeptFor)).toEqual([true, true, false]);
});

test("the preview lays a picture on the faceplate, and takes a removed picture off", () => {
  store.customCurrent = 2;
  expect(previewValues(store)).toMatchObject({ texturePaths: "/20.png", targetMaterialNames: ["a1"], isRepeat: false });
  // With no picture uploaded, "#" is sent instead of an empty text, since an empty colour would
  // leave the earlier picture on the model.
  store.customCurrent = 1;
  expect(previewValues(store)).toMatchObject({ texturePaths: "", colorPaths: "#" });
});

test.each([
  [{ copies: false, isShared: true }, "showToast.shareSuccess"],
  [{ copies: true, isShared: false }, "showToast.copiedToClipboard"],
  [{ copies: false, isShared: false }, "showToast.cloudShareFailed"],
] as const)("sharing with %o says %s, and doesn't offer the message back", async (outcome, text) => {
  // Stops the clock, so that the skip time can be compared exactly.
  vi.useFakeTimers();
  installSharing(outcome);
  // Planted so that the test can see sharing remove it.
  storage.set("pendingCustomShareClipboard", {});
  await shareDesign(store);
  expect(toast.value?.text).toBe(translate(text));
  expect([storage.get("customShareSelfSkipUntil"), storage.has("pendingCustomShareClipboard")]).toEqual([Date.now() + 120_000, false]);
});

describe("opening with a design", () => {
  const entry = (typeId: number, optionId: number) => ({ typeId, optionId, optionValue: "" });
  // The spuId is text although the models carry numbers. Option 99 is in no group, so the
  // faceplate can't be restored, while 43 and 51 are the second shell colour and the second logo
  // preset.
  const design = { spuId: "3", customDetail: [entry(1, 99), entry(8, 43), entry(2, 51)] };

  /** `isReturn`: the store holds the design of an earlier visit. */
  function open(query: Parameters<typeof useWizardStart>[0], { isReturn = false } = {}) {
    vi.useFakeTimers();
    if (!isReturn) setActivePinia(createPinia());
    store = customizationStore();
    // The scope stands in for the component: stopping it runs onScopeDispose, which marks the
    // wizard as closed.
    const [scope, onOrderRestored] = [effectScope(), vi.fn()];
    return { ...scope.run(() => useWizardStart(query, onOrderRestored))!, onOrderRestored, close: () => scope.stop() };
  }
  // As long as the rest after restoring. The async variant also lets promises settle between
  // timers.
  const settle = () => vi.advanceTimersByTimeAsync(100);

  test("tells of a faceplate that is gone, and applies the rest", async () => {
    server.getOrderDesign.mockResolvedValue({ data: design });
    const { onOrderRestored } = open({ orderId: 7 });
    await settle();
    expect(toast.value?.text).toBe(translate("other.customPanelRemoved"));
    // The faceplate keeps its first choices, while the shell and logo come from the order.
    expect([store.model?.spuId, entriesOf(store)]).toEqual([3, "10=solid 15=plain 18=#111111 40=solid 43=#00ff00 51=moon"]);
    expect(onOrderRestored).toHaveBeenCalledOnce();
  });

  test.each([
    ["the order is refused", "ready", () => server.getOrderDesign.mockRejectedValue({ code: 500 })],
    ["the wizard was closed", "loading", (close: () => void) => close()],
  ])("changes nothing and opens no summary when %s", async (_, shown, spoil) => {
    server.getOrderDesign.mockResolvedValue({ data: design });
    const { designStatus, onOrderRestored, close } = open({ orderId: 7 });
    // Still in time after opening, because the order is requested only once the models have
    // loaded.
    spoil(close);
    await settle();
    // A refused order leaves nothing to wait for, so the wizard shows. A closed one returns before
    // its status changes and stays at "loading".
    expect([designStatus.value, store.model?.spuId, onOrderRestored.mock.calls]).toEqual([shown, 1, []]);
  });

  // The last row lets the first options through and fails those of the shared model, so the
  // failure comes from applying the design rather than from the first load.
  test.each([
    ["series", () => server.getCustomCategories.mockRejectedValueOnce({ code: 500 })],
    ["own options", () => server.getCustomOptions.mockRejectedValueOnce({ code: 500 })],
    ["options", () => server.getCustomOptions.mockResolvedValueOnce({ data: tree() }).mockRejectedValueOnce({ code: 500 })],
  ])("a shared design outlasts a failed load of its %s: until it is applied, no other design stands in its place", async (_, fail) => {
    storage.set("pendingCustomShareClipboard", { ...design, ts: Date.now() });
    fail();
    const { designStatus, init, onOrderRestored } = open({ fromShare: 1 }, { isReturn: true });
    await settle();
    // The share has already left the storage, so the second try depends on the copy that the
    // wizard kept.
    expect([designStatus.value, toast.value, storage.has("pendingCustomShareClipboard")]).toEqual(["failed", null, false]);
    // init waits for a fake timer, so awaiting it without advancing the clock would hang.
    await Promise.all([init(), settle()]);
    expect([designStatus.value, store.model?.spuId, onOrderRestored.mock.calls]).toEqual(["ready", 3, []]);
  });

  test("a design whose options arrive after its wizard was closed leaves the choices of the next one alone", async () => {
    server.getOrderDesign.mockResolvedValue({ data: design });
    let answer!: (reply: object) => void;
    // The first options serve the opening load. The second request, for the order's model, stays
    // open until `answer` is called.
    server.getCustomOptions.mockResolvedValueOnce({ data: tree() }).mockReturnValueOnce(new Promise((resolve) => (answer = resolve)));
    const { close } = open({ orderId: 7 });
    await settle();
    close();
    open({}, { isReturn: true });
    store.cavityColorCurrent = 0;
    answer({ data: tree() });
    await settle();
    // Had the closed wizard still applied its design, both positions would be 1, from options 43
    // and 51.
    expect([store.cavityColorCurrent, store.logoDefaultCurrent]).toEqual([0, 0]);
  });
});
