/*
 * Gives the calls for creating, finding, rating by status and playing songs. Some come straight
 * from `songsApi`; the others wrap bare arguments into the input object, and saving and deleting
 * add options of their own.
 */
import { type NewSong, songsApi } from "@api/songs";
import type { Id } from "@api/operation";
import { readAllTiers } from "@/utils/songTiers";
import { callsOf } from "./calls";
import { isGone } from "./isGone";

const calls = callsOf(songsApi);

export const { processLyrics, getCreatedSongs, searchSongs, getSongs, getStyleDict, getMoodDict } = calls;

/** A finished song must not be lost to a bad network, hence the many retries. */
export const saveSong = (song: NewSong) => calls.saveSong({ ...song, aiFlag: "AIGC" }, { timeout: 20_000, MAX_RETRIES: 10 });
export const getSongDetail = (songId: Id) => calls.getSongDetail({ songId });
export const setSongStatus = (songId: Id, status: 20 | 30) => calls.setSongStatus({ songId, status });
/**
 * The operation takes a list, so the one id is wrapped. `findOut` compares ids strictly, which is
 * why this one has to be a number.
 */
export const deleteCreatedSong = (songId: number) =>
  calls.deleteCreatedSongs(
    { songIds: [songId] },
    {
      findOut: isGone(
        async (page, options) => readAllTiers(await getCreatedSongs(page, options)),
        (song) => song.songId === songId,
      ),
    },
  );
export const recordPlay = (songId: Id) => calls.recordPlay({ songId });
export const getSongsByTag = (dictValue: string) => calls.getSongsByTag({ dictValue });
