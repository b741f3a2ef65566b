import type { EqPreset } from "@/services/eq/presets";
import type { GainLimits } from "@/services/eq/spec";

/** All that the EQ screen knows of what it tunes. Calls return at once; a device's store reports failures itself. */
export interface EqDeviceAdapter {
  /** The model whose presets are shown. The player has no such member. */
  getModelId?(routeId?: string): number | null | undefined;
  defaultShowDb: boolean;
  /** The server may narrow these limits, but not widen them. */
  defaultEqSpec?: GainLimits;

  /** Mirrors what the screen shows into the device's store, without sending it. */
  updateDeviceState?(preset: EqPreset, gains: number[]): void;
  /** Sends a selected preset. */
  syncToDevice(preset: EqPreset, gains: number[]): void;
  /** Sends an edited curve. */
  syncCustomGains(gains: number[]): void;
  /** Runs once, before the first preset is sent. */
  onPageReady?(): void;

  /** For a device that reports its EQ mode. */
  getDeviceEqMode?(): number;
  /** Reactive, and another record with each report, so that the screen and the device agree after it. */
  lastEqReport?(): object | undefined;
  findPresetByDeviceMode?(presets: EqPreset[], mode: number): EqPreset | undefined;
}
