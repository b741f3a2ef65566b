import { sumBy } from "es-toolkit";
import type { Prize, WheelActivity, Winner, WonPrize } from "@api/wheel";
import { translate } from "@/locale";
import { formatPhone } from "@/utils/format";

/** In ms. */
export const turnDuration = 4000;

/** The wheel's total rotation, in degrees, after it has completed its turn and gone round four times to the sector. */
export const nextRotation = (rotation: number, index: number, sectorCount: number) =>
  rotation + (360 - (rotation % 360)) + (1440 - (index * 360) / sectorCount) + 1;

export const isWin = ({ prizeName, isThankYou }: WonPrize) => Boolean(prizeName) && !isThankYou;

export const stockLeft = (prizes: Prize[]) =>
  sumBy(prizes, ({ isThankYou, stockTotal, stockUsed }) => (isThankYou ? 0 : (stockTotal || 0) - (stockUsed || 0)));

function maskName(name: string): string {
  const [first = "", ...rest] = name;
  return rest.length < 2 ? `${first}*` : first + "*".repeat(rest.length - 1) + rest.at(-1);
}

export function winnerLine({ phonenumber, nickName, prizeName }: Winner): string {
  const who = phonenumber ? formatPhone(phonenumber) : translate("other.user") + maskName(nickName ?? "");
  return who + translate("other.won") + prizeName;
}

export function ruleText({ activity }: WheelActivity): string {
  try {
    const { customRules } = JSON.parse(activity.ruleConfig ?? "") as { customRules: { content: string }[] };
    return customRules.map(({ content }) => content).join("；");
  } catch {
    return "";
  }
}

/** In two pieces, so that a line breaks only between start and end. */
export const eventTime = ({ activity }: WheelActivity) =>
  activity?.startTime && activity.endTime ? [`${activity.startTime}-`, activity.endTime] : [];
