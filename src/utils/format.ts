/** "07", but 12 as it is. */
export const padTwo = (number: number) => (number < 10 ? `0${number}` : number);

function inLargestUnit(bytes = 0) {
  const power = [4, 3, 2, 1].find((each) => bytes >= 1024 ** each) ?? 0;
  return { value: bytes > 0 ? bytes / 1024 ** power : 0, unit: ["B", "KB", "MB", "GB", "TB"][power] };
}

/** "1023 B", "1.5 KB", "1 MB": rounded to `decimals`, without trailing zeros. */
export function formatFileSize(bytes: number | undefined, decimals: number): string {
  const { value, unit } = inLargestUnit(bytes);
  return `${Number(value.toFixed(decimals))} ${unit}`;
}

/** "1023 B", "1.50 KB", "1.00 MB": always with all decimals. */
export function formatFixedSize(bytes: number, decimals: number, blank = " "): string {
  const { value, unit } = inLargestUnit(bytes);
  return (unit === "B" ? value : value.toFixed(decimals)) + blank + unit;
}

/** "13800000001" is "138****0001". */
export function formatPhone(phone: string | number): string {
  const digits = String(phone);
  return `${digits.slice(0, 3)}****${digits.slice(7)}`;
}

/** Keeps the last four digits whatever the length, and shows a very short number whole. */
export const maskPhone = (phone: string) => (phone.length < 7 ? phone : `${phone.slice(0, 3)}****${phone.slice(-4)}`);

/** A length in ms as "1:01"; an hour is "60:00". */
export const formatDuration = (ms = 0) => formatSecondsToMMSS(Math.floor(ms / 1000)).replace(/^0/, "");

/** Whole minutes and seconds, "01:05"; an hour is "60:00". */
export function formatSecondsToMMSS(time: number | string): string {
  const seconds = Number.parseInt(String(time), 10) || 0;
  return `${padTwo(Math.floor(seconds / 60))}:${padTwo(seconds % 60)}`;
}
