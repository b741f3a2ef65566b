import { delay } from "es-toolkit";
import { controls } from "../../standIn/controls";

/** The AI services take their time, unless the panel says "fast". */

/** How far a job has come, from 0 to 100. `startedAt` and `duration` are in ms. */
export const progressOf = (startedAt: number, duration: number) =>
  controls.fastAi ? 100 : Math.min(Math.floor(((Date.now() - startedAt) / duration) * 100), 100);

/** The pause before a written answer. */
export async function think() {
  if (!controls.fastAi) await delay(900);
}
