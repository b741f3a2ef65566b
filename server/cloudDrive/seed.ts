/*
 * Builds the starting drives from a table. Each row names a track by its slug, which supplies the
 * duration, the audio path and the size on disk, while title and artist are the row's own. The
 * seeded shares refer to files by number and so depend on the order of the rows.
 */
import { statSync } from "node:fs";
import { join } from "node:path";
import { tracks } from "../media/songs";
import type { CloudFile, CloudShare } from "./types";

/**
 * Resolved from this module's folder, so the working directory doesn't matter.
 */
const media = join(import.meta.dirname, "../media");

/**
 * The position of a row decides its fileId: the fifth row becomes file 5, which the share
 * "saltgate" lists. Add new rows at the end, or the shares will point at other files.
 */
const drives: [userId: number, slug: string, title: string, artist: string, day: string][] = [
  [101, "window-study", "窗边练习曲（现场）", "林间听雨", "2025-03-02"],
  [101, "northbound-lights", "向北的灯火", "林间听雨", "2025-03-09"],
  [101, "second-cup", "第二杯咖啡", "<unknown>", "2025-03-09"],
  [101, "boat-of-lanterns", "灯笼船", "一苇", "2025-04-18"],
  [102, "salt-on-the-gate", "Salt on the Gate (rehearsal)", "Mira Solen", "2025-02-11"],
  [102, "before-the-rain-stops", "Before the Rain Stops", "Mira Solen", "2025-05-30"],
  [100, "still-water", "Voice memo 14", "<unknown>", "2025-01-19"],
  [100, "last-bus-blues", "Last Bus Blues (live at the Quay)", "Theo Marsh", "2025-02-02"],
  [100, "slowly-moon", "月亮慢慢走", "小满", "2025-02-23"],
  [100, "winter-carousel", "Winter Carousel", "Ines Corval", "2025-03-15"],
  [100, "half-the-sky", "半片天空（小样）", "南枝", "2025-04-06"],
  [100, "paper-satellites", "Paper Satellites (acoustic)", "Ada Quill", "2025-04-27"],
  [100, "rooftop-signal", "Rooftop Signal", "Elio Brandt", "2025-05-11"],
  [100, "where-the-map-ends", "Where the Map Ends (demo)", "Robin Vale", "2025-06-01"],
];

/** The cloud files of two seeded people and of the example user. */
export function seededCloudFiles(): CloudFile[] {
  return drives.flatMap(([userId, slug, title, artist, day], index) => {
    const track = tracks.find((other) => other.slug === slug);
    // A row without a matching track is left out, but its index still counts, so the ids after it
    // don't shift.
    if (!track) return [];
    const path = `songs/${track.file}`;
    // An audio file missing from the disk gives a size of 0 instead of an exception.
    return {
      fileId: index + 1,
      userId,
      title,
      artist,
      fileName: `${title}.mp3`,
      fileSize: statSync(join(media, path), { throwIfNoEntry: false })?.size ?? 0,
      duration: Math.round(track.seconds),
      createTime: `${day} 20:15:00`,
      playUrl: `/media/${path}`,
    };
  });
}

/** Shares to try out: `VORNEL_CLOUD_SHARE:{"shareCode":"rainwood","extractCode":"7788"}` in the phone's clipboard opens the first. */
export const seededCloudShares: CloudShare[] = [
  { shareCode: "rainwood", extractCode: "7788", userId: 101, fileIds: [1, 2, 3, 4], expires: 0 },
  { shareCode: "saltgate", extractCode: "5m2x", userId: 102, fileIds: [5], expires: 0 },
];
