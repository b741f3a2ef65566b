/*
 * Turns an event's stages into what its page shows: a state for each stage, and the texts for
 * prize levels, code counts and the countdown. At most one stage is ongoing. It is picked by the
 * distance between draw time and server time, so the same stages can give other periods later.
 */
import { minBy } from "es-toolkit";
import { type VenueStage, stageStates } from "@api/activities";
import { type MessageKey, locale, translate } from "@/locale";
import { serverNow } from "@/locale/serverClock";
import { parseServerTime } from "@/locale/serverTime";

export interface Period extends VenueStage {
  state: "ongoing" | "pending" | "drawn" | "ended";
}

export const stateLabels = {
  ongoing: "other.periodOngoing",
  pending: "other.periodPending",
  drawn: "other.periodDrawn",
  ended: "other.periodEnded",
} satisfies Record<Period["state"], MessageKey>;

function distanceFromNow({ drawTime }: VenueStage) {
  const distance = Math.abs(parseServerTime(drawTime ?? "").diff(serverNow()));
  // A time that can't be parsed counts as farthest, so a stage with a readable time goes first.
  return Number.isNaN(distance) ? Number.MAX_VALUE : distance;
}

/** Of the pending stages, the one whose draw is nearest is ongoing, even if that time has passed. */
export function toPeriods(stages: VenueStage[]): Period[] {
  const ongoing = minBy(
    stages.filter(({ status }) => status === stageStates.pending),
    distanceFromNow,
  );
  function stateOf(stage: VenueStage): Period["state"] {
    // Compared as an object, so of two stages with the same draw time just one is ongoing.
    if (stage === ongoing) return "ongoing";
    if (stage.status === stageStates.pending) return "pending";
    // A status that is neither pending nor drawn counts as ended.
    return stage.status === stageStates.drawn ? "drawn" : "ended";
  }
  return stages.map((stage) => ({ ...stage, state: stateOf(stage) }));
}

const namedLevels = ["other.prizeLevel1", "other.prizeLevel2", "other.prizeLevel3", "other.prizeLevel4", "other.prizeLevel5"] as const;

export function prizeLevelLabel(level: number): string {
  // Levels count from 1: level 2 reads namedLevels[1], while level 7 finds no name and is built
  // from its number.
  const name = namedLevels[level - 1];
  return name ? translate(name) : `${level}${translate("other.prizeLevelN")}`;
}

/** A number of codes. Chinese counts them with a measure word. */
export const codeCount = (count: number | string) => (locale.value === "en" ? String(count) : `${count} 个`);

/**
 * Each unit takes what the larger one leaves, so 3661 seconds give 00, 01, 01, 01. Days have no
 * upper limit.
 */
export function countdownDisplay(seconds: number): [digits: string, unit: MessageKey][] {
  const twoDigits = (count: number) => String(Math.floor(count)).padStart(2, "0");
  return [
    [twoDigits(seconds / 86_400), "other.cdDay"],
    [twoDigits((seconds % 86_400) / 3600), "other.cdHour"],
    [twoDigits((seconds % 3600) / 60), "other.cdMinute"],
    [twoDigits(seconds % 60), "other.cdSecond"],
  ];
}
