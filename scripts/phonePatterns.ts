/*
 * Derives a regular expression for the mobile numbers of each calling code and prints them as a
 * TypeScript module. Settled rows and four-digit codes are answered directly. For the others, the
 * plan's pattern is parsed into shapes, which keep just the first two digits and the length, and
 * the shapes are written back as a short expression. The result is therefore looser than the plan:
 * from the third digit on, any digit passes.
 */
import { createRequire } from "node:module";

/**
 * Prints the table of mobile numbers by calling code:
 * npx tsx scripts/phonePatterns.ts > src/utils/formValidationPatterns.ts
 */

interface Plans {
  /**
   * Several countries can share a calling code, so each code has a list of keys into `countries`.
   */
  country_calling_codes: Record<string, string[]>;
  countries: Record<string, unknown[]>;
}
const plans: Plans = createRequire(import.meta.url)("libphonenumber-js/metadata.max.json");
/** Where a country's plan keeps the patterns of its kinds of numbers; mobile phones are the second kind. */
const kinds = 11;

const callingCodes = `
  1 7 20 27 30 31 32 33 34 36 39 40 41 43 44 45 46 47 48 49 51 52 53 54 55 56 57 58 60 61 62 63 64 65 66 81 82 84 86
  90 91 92 93 94 95 98 211 212 213 216 218 220 221 222 224 225 227 228 229 230 231 232 233 234 235 236 237 238 239 240
  241 242 243 244 245 248 249 250 251 252 253 254 255 256 257 258 260 261 262 263 264 267 269 291 297 351 354 355 356
  357 358 359 370 371 372 373 374 375 376 378 379 380 381 382 385 386 387 389 420 421 423 501 502 503 504 505 506 507
  508 509 590 592 594 596 597 599 672 674 675 676 677 678 679 680 681 682 683 685 686 687 689 690 691 692 850 852 853
  855 856 880 886 961 962 963 964 965 966 967 968 971 972 973 974 975 976 977 993 994 995 996 998
  1242 1246 1264 1268 1284 1340 1345 1441 1473 1649 1664 1670 1671 1684 1758 1767 1784 1787 1809 1868 1869 1876
`;

/** Rows that stay as they are, whatever the plans say. */
const settled: Record<string, string> = {
  1: String.raw`1[2-9]\d{2}[2-9]\d{6}`,
  7: String.raw`79\d{9}`,
  44: String.raw`44(?:0)7\d{9}`,
  54: String.raw`54911\d{8}`,
  55: String.raw`55(?:0)?(\d{2})9\d{8}`,
  62: String.raw`628[1-9]\d{7,11}`,
  81: String.raw`81(?:0)?[789]0\d{8}`,
  86: String.raw`861[3-9]\d{9}`,
  852: String.raw`852(?:0)?[569]\d{7}`,
};

/** Countries where people also write the trunk prefix (a leading zero). */
const withTrunkZero = new Set(["33", "49", "61", "82", "91", "853", "886"]);

/** The Vatican's phones are Italian ones. */
const borrowedPlans: Record<string, string> = { 379: "39" };

/** What numbers may look like: their first two digits and their length, as "61:9". */
type Shapes = Set<string>;

/**
 * Appends every end to every start: leads are joined and cut to two digits, lengths are added.
 * "6:1" and "15:8" give "61:9".
 */
function join(starts: Shapes, ends: Shapes): Shapes {
  const joined: Shapes = new Set();
  for (const start of starts) {
    for (const end of ends) {
      const [lead, length] = start.split(":");
      const [nextLead, nextLength] = end.split(":");
      joined.add(`${`${lead}${nextLead}`.slice(0, 2)}:${Number(length) + Number(nextLength)}`);
    }
  }
  return joined;
}

/**
 * No digits at all: joining it to a shape leaves that shape as it was.
 */
const nothing = ":0";
const digits = [..."0123456789"];

/** Reads a plan's pattern: digits, classes, groups, "|", "?" and counts. */
function shapesOf(pattern: string): Shapes {
  // The functions below share this queue, and each takes off the front what it has read.
  const tokens = pattern.match(/\(\?:|[)|]|\?|\{[\d,]+\}|\[[^\]]*\]|\\d|\d/g)!;

  function choice(): Shapes {
    const all = sequence();
    while (tokens[0] === "|") {
      tokens.shift();
      for (const shape of sequence()) all.add(shape);
    }
    return all;
  }

  function sequence(): Shapes {
    let all: Shapes = new Set([nothing]);
    // Stops before "|" or ")" and leaves it for `choice` or `single` to take.
    while (tokens[0] && !"|)".includes(tokens[0])) all = join(all, repeated());
    return all;
  }

  function repeated(): Shapes {
    const once = single();
    const count = /^[?{]/.test(tokens[0] ?? "") ? tokens.shift()! : "{1}";
    // "{8}" gives 8 and 8, "{7,8}" gives 7 and 8, "?" gives 0 and 1.
    const [min = 0, max = min] = count === "?" ? [0, 1] : count.match(/\d+/g)!.map(Number);
    const all: Shapes = new Set();
    let run: Shapes = new Set([nothing]);
    for (let times = 0; times <= max; times += 1) {
      // Here `run` holds the shapes of exactly `times` copies, so it is collected before the next
      // copy is joined.
      if (times >= min) for (const shape of run) all.add(shape);
      run = join(run, once);
    }
    return all;
  }

  function single(): Shapes {
    const token = tokens.shift()!;
    // A class is tried on all ten digits: "[0-25]" gives "0:1", "1:1", "2:1" and "5:1".
    if (token !== "(?:") return new Set(digits.filter((digit) => new RegExp(token).test(digit)).map((digit) => `${digit}:1`));
    const all = choice();
    // Takes the ")" at which `choice` stopped.
    tokens.shift();
    return all;
  }

  return choice();
}

/** Puts the values together that share a key. */
function gather(pairs: [key: string, value: string][]): [key: string, values: string[]][] {
  const groups = new Map<string, string[]>();
  for (const [key, value] of pairs) groups.set(key, [...(groups.get(key) ?? []), value]);
  return [...groups];
}

const anyOf = (parts: string[]) => (parts.length > 1 ? `(?:${parts.join("|")})` : parts.join(""));

/** "3", "\d" or a class such as "[0-25]". */
function oneOf(wanted: string[]): string {
  if (wanted.length === digits.length) return String.raw`\d`;
  // Unwanted digits become spaces, which split the runs: 0, 1, 2 and 5 make "012" and "5", then
  // "[0-25]". A run of two stays as it is, as in "[12]".
  const ranges = digits
    .map((digit) => (wanted.includes(digit) ? digit : " "))
    .join("")
    .trim()
    .split(/ +/);
  const text = ranges.map((range) => (range.length > 2 ? `${range[0]}-${range.at(-1)}` : range)).join("");
  return text.length > 1 ? `[${text}]` : text;
}

/** Every lead with its lengths: "15:11", "16:10", "16:11" become "15\d{9}" and "16\d{8,9}". */
function write(shapes: Shapes): string {
  const lengths = gather([...shapes].toSorted().map((shape) => shape.split(":") as [string, string]));
  const rests = lengths.flatMap(([lead, all]): [string, string][] => {
    const sorted = all.map(Number).toSorted((a, b) => a - b);
    // Consecutive lengths become one count, less the two digits of the lead: 9, 10 and 12 give
    // "7,8" and "10".
    const runs = sorted
      .filter((length) => !sorted.includes(length - 1))
      .map((first) => {
        let last = first;
        while (sorted.includes(last + 1)) last += 1;
        return first === last ? `${first - 2}` : `${first - 2},${last - 2}`;
      });
    return runs.map((run) => [run, lead]);
  });
  const alternatives = gather(rests).map(([rest, leads]) => {
    // First digits with the same second digits are merged: leads 60, 61, 70 and 71 become
    // "[67][01]".
    const seconds = gather(leads.map((lead) => [lead[0]!, lead[1]!])).map(([first, all]): [string, string] => [oneOf(all), first]);
    return `${anyOf(gather(seconds).map(([second, firsts]) => oneOf(firsts) + second))}\\d{${rest}}`;
  });
  // Where any second digit fits, it joins the count: "6\d\d{7}" becomes "6\d{8}". Counts such as
  // "{7,8}" stay apart.
  return anyOf(alternatives).replace(/\\d\\d\{(\d+)\}/g, (_, count) => `\\d{${Number(count) + 1}}`);
}

function patternOf(code: string): string {
  if (settled[code]) return settled[code];
  // The islands share the plan of "+1": three digits name the island, and no others tell a mobile phone.
  if (code.length === 4) return String.raw`${code}[2-9]\d{6}`;
  // Only the lookup uses the borrowed plan; the printed row still begins with the code itself.
  const countries = plans.country_calling_codes[borrowedPlans[code] ?? code]!;
  const mobile = countries.flatMap((country) => (plans.countries[country]![kinds] as string[][])[1]![0]!);
  // The optional zero stands before the counted digits, so it doesn't change the lengths.
  return `${code}${withTrunkZero.has(code) ? "(?:0)?" : ""}${write(shapesOf(mobile.join("|")))}`;
}

const rows = callingCodes
  .trim()
  .split(/\s+/)
  .map((code) => `  "+${code}": /^\\+${patternOf(code)}$/,`);

// The "*" row takes any code that doesn't begin with zero, with 5 to 18 digits in all.
console.info(`/** Mobile numbers by calling code. Made by scripts/phonePatterns.ts, where the rows are explained. */
export const phonePatterns: Readonly<Record<string, RegExp>> = {
${rows.join("\n")}
  "*": /^\\+(?:[1-9]\\d{0,3})\\d{4,14}$/,
};`);
