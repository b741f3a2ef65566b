/*
 * Holds whether the dark theme is on, mirrors it in storage and announces it to listeners.
 */
import { defineStore } from "pinia";
import { ref } from "vue";
import { events } from "@/events";
import { storage } from "@/storage";

export const themeStore = defineStore("theme", () => {
  const isDark = ref(Boolean(storage.get("themeIsDark")));

  function toggleTheme() {
    isDark.value = !isDark.value;
    // Stored before the event, so a listener that reads storage finds the new value.
    storage.set("themeIsDark", isDark.value);
    events.emit("themeChanged", isDark.value);
  }

  function initTheme() {
    isDark.value = Boolean(storage.get("themeIsDark"));
    // Emitted even if the value is unchanged.
    events.emit("themeChanged", isDark.value);
  }

  return { isDark, toggleTheme, initTheme };
});
