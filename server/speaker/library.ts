/*
 * Answers requests for the fonts, backgrounds and white noises on offer, using fixed tables and
 * names in the caller's language. Album backgrounds are cut into pages by the query; the other
 * lists are sent whole.
 */
import { speakerLibraryApi } from "@api/speakerLibrary";
import { implement } from "../core/implement";
import { localized, page } from "../core/operation";
import { fonts } from "./choices";
import { desktopBackgrounds } from "./presets/desktopBackgrounds";
import { lyricBackgrounds } from "./presets/lyricBackgrounds";
import { whiteNoises } from "./presets/whiteNoises";

export const speakerLibraryOperations = implement(speakerLibraryApi, {
  // Number(key) needs numeric keys: "3" gives 3, but a word would give NaN, which JSON writes as
  // null.
  getFontLibrary: (call) => ({
    rows: fonts.map(({ key, name }) => ({ fontId: Number(key), fontName: localized(...name, call) })),
    total: fonts.length,
  }),

  getAlbumBackgrounds(call) {
    // backValue is the key by which the panel looks up a lyric's albumValue in this same table.
    const rows = lyricBackgrounds.map(({ key, name, url }) => ({ backValue: key, backName: localized(...name, call), backCover: url }));
    return page(rows, call.query);
  },

  getDesktopBackgrounds: (call) => ({
    data: desktopBackgrounds.map(({ name, url }) => ({ backName: localized(...name, call), thumbUrl: url, originalUrl: url })),
  }),

  getNoiseList: (call) => ({
    rows: whiteNoises.map(({ key, name, url }) => ({
      noiseId: Number(key),
      noiseTitle: localized(...name, call),
      noiseCover: url,
      noiseCoverChecked: url,
    })),
    total: whiteNoises.length,
  }),
});
