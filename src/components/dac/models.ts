/**
 * Holds the tab positions of the DAC screens and one record per DAC with the texts, pictures,
 * route and event name in which the two differ. Both records have the same keys, so shared code
 * can take either one and read it without asking which DAC it serves.
 */
export const DacTab = { guide: 0, eq: 1, microphone: 2, settings: 3 } as const;

/** What differs between the two DACs on the screens that they share. */
export const dacModels = {
  qv5: {
    name: "QV-5",
    picturePrefix: "qv5",
    plugInText: "other.qv5ConnectAdapterToPhone",
    listenText: "other.qv5PlugInHeadphonesToEnjoyAudio",
    settingsTab: { title: "other.deviceSettings", icon: "settings" },
    editorRoute: "pages/vornel/dac/qv5/eq-mode/eq-mode",
    presetsChanged: "qv5EqPresetsChanged",
  },
  qv50: {
    name: "QV-50",
    picturePrefix: "qv50",
    plugInText: "other.connectAdapterToPhone",
    listenText: "other.plugInHeadphonesToEnjoyAudio",
    settingsTab: { title: "order.more", icon: "list" },
    editorRoute: "pages/index/device/adjust/eq-mode/eq-mode",
    presetsChanged: "qv50EqPresetsChanged",
  },
} as const;

/**
 * Union of the record types themselves, so a DAC added to `dacModels` joins it by itself.
 */
export type DacModel = (typeof dacModels)[keyof typeof dacModels];
