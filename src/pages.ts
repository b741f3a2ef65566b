import type { Component } from "vue";

// Files that start with a capital are parts of a page, not pages; only the DAC page is written so.
const files = import.meta.glob<Component>(
  ["./pages/**/*.vue", "!./pages/**/[A-Z]*.vue"],
  { import: "default" },
);
const capitalised = import.meta.glob<Component>("./pages/index/device/adjust/DAC/DAC.vue", { import: "default" });

/** Loads the page of a route. Pages that aren't written yet say so. */
export function loadPage(path: string): Promise<Component> {
  const load = { ...files, ...capitalised }[`./${path}.vue`];
  return load ? load() : import("./components/unwritten-page/UnwrittenPage.vue").then((page) => page.default);
}
