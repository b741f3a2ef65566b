/** "07", but 12 as it is. */
export const padTwo = (number: number) => (number < 10 ? `0${number}` : number);

/** "1023B", then with two decimals: "1.00KB", "1.00MB", "1.00GB". */
export function formatCacheSize(bytes: number): string {
  const power = [3, 2, 1].find((each) => bytes >= 1024 ** each);
  return power ? `${(bytes / 1024 ** power).toFixed(2)}${"KMG"[power - 1]}B` : `${bytes}B`;
}

/** "1023 B", "1.5 KB", "1 MB": rounded to `decimals`, without trailing zeros. */
export function formatFileSize(bytes: number | undefined, decimals: number): string {
  if (!bytes || !(bytes > 0)) return "0 B";
  const power = [4, 3, 2, 1].find((each) => bytes >= 1024 ** each) ?? 0;
  return `${Number((bytes / 1024 ** power).toFixed(decimals))} ${["B", "KB", "MB", "GB", "TB"][power]}`;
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
