import { reactive } from "vue";

/** The method that each DAC's plugin lacks, if any. Apart from the devices, since the app looks for a method before they are loaded. */
export const missingMethods = reactive({ ostrel_qv5: "", ostrel_qv50: "" });
