import { translate } from ".";
import type { MusicInfo } from "@api/songs";

const unknownArtistPattern = /^(<unknown>|unknown(\s*(artist|singer))?|null|undefined|-)$/i;

/** The trimmed name; the empty text for the placeholders that files carry instead of one. */
export function normalizeArtist(value: unknown): string {
  const name = String(value ?? "").trim();
  return unknownArtistPattern.test(name) ? "" : name;
}

export function displayArtist(value: unknown, fallback: string = translate("other.unknownArtist")): string {
  return normalizeArtist(value) || fallback;
}

/** Shown in place of the lyrics before their first line. */
export const composerLine = ({ nickName }: MusicInfo) => `${translate("music.composeMusic")}：${nickName || translate("other.anonymous")}`;
