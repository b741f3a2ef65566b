import type { Qv5Plugin, Qv50Plugin } from "./dacPlugins";
import type { DesmaqPlugin } from "./desmaqPlugin";
import type { EarbudPlugin } from "./earbudPlugin";
import type { HeadsetPlugin } from "./headsetPlugin";
import type { LocalMusicPlugin } from "./localMusicPlugin";
import { definePort } from "./port";
import type { ZantuPlugin } from "./zantuPlugin";

/**
 * Android's bridge to the buttons and the display of a car or a headset. Every answer is JSON text;
 * that of `initialize` comes anew for each button.
 */
export interface AvrcpModule {
  initialize(answer: (text: string) => void): void;
  release(answer: (text: string) => void): void;
  /** Shows a line on the display. */
  setLyric(text: string, answer: (text: string) => void): void;
}

/** Android's audio recorder. It chooses the file format itself. */
export interface RecordPlugin {
  startRecording(options: object, started: () => void): void;
  /** Answers with JSON text, which has `filePath` when there is a recording. */
  stopRecording(options: object, answer: (text: string) => void): void;
}

/** The native modules by their id. */
export interface Plugins {
  AvrcpModule: AvrcpModule;
  "ot-record": RecordPlugin;
  ostrel_olb: EarbudPlugin;
  ostrel_vmk: DesmaqPlugin;
  ostrel_zntu: ZantuPlugin;
  ostrel_qv5: Qv5Plugin;
  ostrel_qv50: Qv50Plugin;
  ostrel_localMusic: LocalMusicPlugin;
  ostrel_mosd: HeadsetPlugin;
}

export const plugins = definePort<{ load(id: keyof Plugins): object | undefined }>("native modules", { load: () => undefined });

/** A phone may lack a module. Each handle is a session of its own, and answers through callbacks, never inside the call. */
export const loadPlugin = <Id extends keyof Plugins>(id: Id) => plugins.use().load(id) as Plugins[Id] | undefined;
