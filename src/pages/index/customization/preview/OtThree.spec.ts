import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { type App, createApp, h, reactive } from "vue";
import { BoxGeometry, Group, Mesh, MeshStandardMaterial, type Scene } from "three";
import { Page } from "@/kit/pages";
import { pageKey } from "@/kit/usePage";
import { translate } from "@/locale";
// Loaded ahead, so that the component's own import needs no real time.
import "./EarphoneView";
import OtThree from "./OtThree.vue";

/**
 * Mock factories run before the module's ordinary constants exist, so what they use must be
 * hoisted with them.
 */
const gpu = vi.hoisted(() => ({ isMissing: false, contexts: 0, frames: [] as string[] }));
/**
 * Keyed by path. A second request for the same path replaces the first, so a test ends the newest
 * one.
 */
const downloads = vi.hoisted(() => new Map<string, { resolve(file: object): void; reject(error: Error): void }>());

vi.mock("three", async (original) => ({
  ...(await original<object>()),
  WebGLRenderer: class {
    /**
     * A real canvas, because the view appends it to the page and the orbit controls listen on it.
     */
    domElement = document.createElement("canvas");
    constructor() {
      // Thrown before the count goes up, so a failed context is not counted as a live one.
      if (gpu.isMissing) throw new Error("Error creating WebGL context.");
      gpu.contexts += 1;
    }
    /** A frame with a model is noted as "file colour". */
    render(scene: Scene) {
      // A scene without meshes adds nothing, so frames drawn before the model arrives leave no
      // trace.
      for (const { name, material } of scene.getObjectsByProperty("isMesh", true) as Mesh<BoxGeometry, MeshStandardMaterial>[]) {
        gpu.frames.push(`${name} ${material.color.getHexString()}`);
      }
    }
    /**
     * The count falls here and not in `dispose`, so it reaches 0 only when the view gives its
     * context up.
     */
    forceContextLoss = () => (gpu.contexts -= 1);
    setPixelRatio() {}
    setSize() {}
    dispose() {}
  },
}));
vi.mock("three/addons/loaders/GLTFLoader.js", () => ({
  GLTFLoader: class {
    loadAsync = (path: string) => new Promise((resolve, reject) => downloads.set(path, { resolve, reject }));
  },
}));
vi.mock("@/kit/files", () => ({ addressOf: async (path: string) => path, freeAddress() {} }));
// A scene may have no environment, and the view's `dispose` skips it then.
vi.mock("./studio", async (original) => ({ ...(await original<object>()), surroundings: () => null }));

let app: App | undefined;
let page: Page;
let place: HTMLElement;
const props = reactive({ modelPath: "", colorPaths: "" });
const onModelLoaded = vi.fn();

async function pass(ms: number) {
  await vi.advanceTimersByTimeAsync(ms);
  // Advancing the fake timers doesn't finish a dynamic import, so that is awaited separately.
  await vi.dynamicImportSettled();
}

/** Long enough for the debounce and a frame. */
const settle = () => pass(150);

async function show() {
  Object.assign(props, { modelPath: "first", colorPaths: "#111111" });
  page = new Page({ path: "test" }, {}, {});
  place = document.createElement("div");
  // Spreading `props` inside the render function reads each of them, so a later assignment renders
  // the component again.
  app = createApp(() => h(OtThree, { ...props, onModelLoaded }));
  app.provide(pageKey, page).mount(place);
  await settle();
}

function close() {
  app?.unmount();
  // Lets `afterEach` call this again after a test that has already closed the page.
  app = undefined;
}

/** Ends a model's download. Returns a spy on the freeing of its geometry. */
async function arrive(path: string) {
  // The mesh carries the path as its name so that a frame tells which model it shows. The
  // material's name is what the painter finds it by.
  const mesh = Object.assign(new Mesh(new BoxGeometry(), new MeshStandardMaterial({ name: "a1" })), { name: path });
  // Set before the download ends, because a late model is freed while `settle` runs.
  const freed = vi.spyOn(mesh.geometry, "dispose");
  downloads.get(path)!.resolve({ scene: new Group().add(mesh) });
  await settle();
  return freed;
}

const failure = () => place.querySelector("[role=alert]")?.textContent;

beforeEach(() => {
  vi.useFakeTimers();
  vi.spyOn(console, "warn").mockReturnValue();
  Object.assign(gpu, { isMissing: false, contexts: 0, frames: [] });
  downloads.clear();
  onModelLoaded.mockClear();
});
afterEach(() => {
  close();
  vi.useRealTimers();
});

test("changes less than 100 ms apart make one frame, with the last values", async () => {
  await show();
  await arrive("first");
  for (const colour of ["#222222", "#333333", "#444444"]) {
    props.colorPaths = colour;
    // One millisecond short of the debounce. In all 297 ms pass without a frame, and only the last
    // colour is drawn.
    await pass(99);
  }
  await settle();
  expect([gpu.frames, onModelLoaded.mock.calls]).toEqual([["first 111111", "first 444444"], [[false]]]);
});

test("a covered preview draws nothing, and catches up on its return", async () => {
  await show();
  page.run("hide");
  // The model arrives while the page is hidden, so it is taken in but not drawn until the page
  // shows again.
  await arrive("first");
  expect(gpu.frames).toEqual([]);
  page.run("show");
  await settle();
  expect(gpu.frames).toEqual(["first 111111"]);
});

test("a model that arrives after a newer one is freed unseen", async () => {
  await show();
  Object.assign(props, { modelPath: "second", colorPaths: "#222222" });
  await settle();
  await arrive("second");
  expect(await arrive("first")).toHaveBeenCalled();
  // One context, because the same view serves both models.
  expect([gpu.frames, gpu.contexts]).toEqual([["second 222222"], 1]);
});

test("leaving frees the context, and a model that was still on its way", async () => {
  await show();
  close();
  // The download ends after the view is gone, and the model is freed although it was never in the
  // scene.
  expect(await arrive("first")).toHaveBeenCalled();
  expect([gpu.frames, gpu.contexts]).toEqual([[], 0]);
});

test("a model that fails is told, and tried again with the next change", async () => {
  await show();
  downloads.get("first")!.reject(new Error("offline"));
  await settle();
  expect([failure(), onModelLoaded.mock.calls]).toEqual([translate("other.earphonePreviewFailed"), [[false]]]);
  // Only the colour changes, yet the model is requested again, which puts a new entry under
  // "first".
  props.colorPaths = "#222222";
  await settle();
  await arrive("first");
  expect([failure(), gpu.frames]).toEqual([undefined, ["first 222222"]]);
});

test("without WebGL the waiting ends, and the preview says that it can't be shown", async () => {
  gpu.isMissing = true;
  await show();
  expect([failure(), onModelLoaded.mock.calls]).toEqual([translate("other.earphonePreviewFailed"), [[false]]]);
});
