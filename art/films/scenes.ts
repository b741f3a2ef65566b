/*
 * Describes the short films: which part of which song each one uses, and how to draw it at a given
 * moment. The scattered particles and skylines are computed once, when the module loads, from
 * named seeds. Each `draw` then works out positions from these fixed values and the time alone and
 * keeps nothing from one frame to the next. It paints from the back to the front, so the order of
 * the calls decides what hides what. Things that leave the picture are wrapped round to enter it
 * again.
 */
import { randomFrom } from "../pictures/random";
import { type Frame, height, skyline, smooth, width } from "./frame";

export interface Scene {
  /**
   * Names the video and its poster, selects the scene on the command line and seeds the film's
   * grain.
   */
  slug: string;
  titleEn: string;
  titleZh: string;
  /** The song it goes with, and the part of it that is heard. */
  song: string;
  /**
   * In seconds from the start of the song.
   */
  from: number;
  seconds: number;
  /** Draws the picture at a time; `loud` (0 to 1) follows the music, `done` the share of the video that has passed. */
  draw(frame: Frame, now: { t: number; loud: number; done: number }): void;
}

/** A number of particles, each with seeded random values that stay the same through the video. */
function scatter<T>(name: string, count: number, make: (random: ReturnType<typeof randomFrom>, i: number) => T): T[] {
  // All particles of one name share a sequence. Reordering the random calls inside `make`, or
  // adding one, therefore changes the look of the whole group.
  const random = randomFrom(name);
  return Array.from({ length: count }, (_, i) => make(random, i));
}

/** Wraps a value into the range from 0 to `size`. */
const wrap = (value: number, size: number) => ((value % size) + size) % size;

/**
 * From the farthest wave to the nearest: they lie lower, from 470 to 950, and grow taller and
 * longer. `length` is the factor that turns x into an angle, so the first wave repeats every 190
 * pixels. Neighbouring waves run in opposite directions.
 */
const waves = scatter("tide", 7, (random, i) => ({
  level: 470 + i * 62 + i * i * 3,
  height: 5 + i * 3.4,
  length: (2 * Math.PI) / (190 + i * 46),
  speed: random.between(0.5, 0.8) * (i % 2 ? 1 : -1),
  shift: random() * 6,
}));
/**
 * Crest and foot for each of the seven waves, matched by position; another wave needs another
 * pair.
 */
const seaColours = [
  ["#e9c6dc", "#d3b2ea"],
  ["#d0aeea", "#b592ec"],
  ["#b48fee", "#946de6"],
  ["#9469ea", "#7445de"],
  ["#7748e0", "#5a30c0"],
  ["#5d33c4", "#41219a"],
  ["#43239c", "#24135c"],
] as const;
const foam = scatter("foam", 46, (random) => ({
  x: random() * width,
  y: random() * 620,
  size: random.between(1.5, 5),
  rise: random.between(10, 30),
  sway: random() * 6,
}));

const lamps = scatter("lanterns", 15, (random, i) => {
  // The random share stays below the step from one lantern to the next, so `near` rises with i,
  // from 0 to below 1. It also sets height, drift and size, which makes near lanterns lower,
  // faster and bigger.
  const near = (i + random() * 0.7) / 15;
  return { x: random() * (width + 160), near, y: 560 + near ** 1.4 * 340, drift: 4 + near * 15, sway: random() * 6 };
}).toSorted((a, b) => a.near - b.near);
const stars = scatter("stars", 90, (random) => ({
  x: random() * width,
  y: random() ** 1.3 * 470,
  size: random.between(0.8, 1.9),
  twinkle: random() * 6,
}));
const dusk = [skyline("far shore"), skyline("near shore")] as const;

const lights = scatter("window", 24, (random) => ({
  x: random() * width,
  y: random.between(220, 800),
  size: random.between(26, 78),
  ink: random.pick(["#ffd9a8", "#c9b2ff", "#fff3e2", "#8d62f2", "#f7a8a0"]),
  drift: random.between(-5, 5),
  sway: random() * 6,
}));
/**
 * The cube makes most drops small: 0.5 gives a size of about 3.2, while the largest come close to
 * 14.6.
 */
const drops = scatter("drops", 150, (random) => ({ x: random() * width, y: random() * height, size: 1.6 + random() ** 3 * 13 }));
const runners = scatter("runners", 9, (random, i) => ({
  x: ((i + random.between(0.2, 0.8)) * width) / 9,
  start: random() * 1300,
  speed: random.between(50, 130),
  size: random.between(8, 13),
  sway: random() * 6,
}));

/**
 * Five ridges from far to near. Each moves 2.1 times as fast as the one behind it, from 5 to about
 * 97 pixels a second, and this difference gives the drive its depth.
 */
const road = ["#4b3a8c", "#3a2878", "#291a5c", "#1a1040", "#0f0927"].map((crest, i) => ({
  crest,
  line: skyline(`road ${i}`),
  level: 520 + i * 78,
  height: 52 - i * 3,
  speed: 5 * 2.1 ** i,
}));
const lampposts = 11;

/**
 * The farthest range is the most jagged, with a steepness of 0.55, which falls to 0.23 for the
 * nearest. `foot` is matched by position.
 */
const peaks = ["#e8c3cf", "#c9a0d6", "#9a74cf", "#6a44ad", "#3b2372"].map((crest, i) => ({
  crest,
  foot: ["#f4d9d6", "#e0bfe0", "#bd9be0", "#8a66c8", "#22124a"][i]!,
  line: skyline(`peaks ${i}`, 0.55 - i * 0.08),
  level: 500 + i * 88,
  height: 110 - i * 12,
  speed: 1.5 + i * 2.5,
}));
const flock = scatter("flock", 9, (random, i) => {
  // Places the birds on alternating sides of the leader: 0, 1, -1, 2, -2 and so on to 4 and -4.
  // Each rank flies 46 farther back. On the positive side it is 36 lower, on the negative side
  // only 8, so the V is seen at a slant.
  const rank = Math.ceil(i / 2) * (i % 2 ? 1 : -1);
  return {
    x: -Math.abs(rank) * 46,
    y: Math.abs(rank) * 22 + rank * 14,
    size: random.between(17, 24),
    beat: random() * 2,
    sway: random() * 6,
  };
});

const snow = scatter("snow", 150, (random) => {
  // One value drives both size and speed, so large flakes fall faster and seem closer. Squaring it
  // makes small, distant flakes the more common.
  const near = random() ** 2;
  return { x: random() * width, y: random() * height, size: 1.2 + near * 4.5, fall: 26 + near * 70, sway: random() * 6 };
});
/**
 * The first two lie behind the dancers and the third in front of them.
 */
const drifts = [skyline("drift 0"), skyline("drift 1"), skyline("drift 2")] as const;

export const scenes: readonly Scene[] = [
  {
    slug: "tide",
    titleEn: "Evening Tide",
    titleZh: "晚潮",
    song: "sea-wind-party",
    from: 30.6,
    seconds: 15.3,
    draw(frame, { t, loud, done }) {
      // The sun sinks by 110 pixels over the film, and the glints below follow its x.
      const sun = { x: width * 0.56, y: 330 + done * 110 };
      frame.sky(["#f8f4f1", "#f9e4da", "#f6c3b8", "#e3a6cf"], 520);
      frame.dot(sun.x, sun.y, 330 + loud * 60, "#ffe9cf", 0.85);
      frame.dot(sun.x, sun.y, 92, "#fffaf0", 1, { edge: 0.03 });
      waves.forEach(({ level, height: size, length, speed, shift }, i) => {
        const swell = size * (1 + loud * 0.6);
        // Two sines that travel in opposite directions, so the wave changes its shape instead of
        // merely sliding. The glints use the same function and therefore ride on the surface.
        const top = (x: number) =>
          level +
          swell * Math.sin(x * length + t * speed * 1.6 + shift) +
          swell * 0.45 * Math.sin(x * length * 2.3 - t * speed * 1.1 + shift * 2);
        frame.land(top, seaColours[i]!, 120);
        const glint = 60 + i * 16;
        for (let k = 0; k < 5; k++) {
          const x = sun.x + Math.sin(k * 2.4 + i * 1.7 + t * 0.7) * glint;
          // Each glint twinkles at its own phase, and the whole row weakens from the full strength
          // at the farthest wave to a quarter at the nearest.
          const strength = 0.55 * (0.5 + 0.5 * Math.sin(t * 2 + k * 1.9 + i)) * (1 - i / 8);
          frame.dot(x, top(x) + 9 + k * 7, 26 + i * 4, "#fff1dc", strength, { stretch: 0.09 });
        }
      });
      for (const { x, y, size, rise, sway } of foam) {
        const up = wrap(y - t * rise, 620);
        // Fades the foam over 120 pixels at both ends of its rise, so the jump from the top back
        // to the bottom can't be seen. The second `smooth` has its bounds reversed to fall as `up`
        // grows: at 560 it gives 0.5.
        frame.dot(x + Math.sin(t * 0.8 + sway) * 9, up + 260, size, "#fffaf4", 0.75 * smooth(0, 120, up) * smooth(620, 500, up));
      }
    },
  },
  {
    slug: "lanterns",
    titleEn: "Lanterns on the River",
    titleZh: "河上灯",
    song: "boat-of-lanterns",
    from: 35.2,
    seconds: 17.6,
    draw(frame, { t, loud, done }) {
      // The moon rises by 150 pixels, and its path on the water is centred on the same x.
      const moon = { x: width * 0.34, y: 420 - done * 150 };
      frame.sky(["#120b2e", "#2b1a63", "#6a45b4", "#c596c9"], 570);
      for (const { x, y, size, twinkle } of stars) frame.dot(x, y, size, "#fdf6ec", 0.4 + 0.4 * Math.sin(t * 1.3 + twinkle));
      frame.dot(moon.x, moon.y, 230 + loud * 40, "#e8cdf2", 0.42);
      frame.dot(moon.x, moon.y, 58, "#fff6e6", 1, { edge: 0.04 });
      // Both shores slide sideways, the nearer one twice as fast. They are painted after the moon,
      // so they hide it where they overlap.
      frame.land((x) => 488 + dusk[0](x + t * 1.5) * 34, ["#7d5abf", "#b48ac8"], 100);
      frame.land((x) => 530 + dusk[1](x + 300 + t * 3) * 26, ["#43298a", "#6f4bae"], 70);
      frame.land(() => 560, ["#6b48ad", "#150c35"], 330);
      for (let k = 0; k < 26; k++) {
        // From the horizon to the viewer the moon's path spreads, its dots grow and their strength
        // drops towards zero.
        const far = k / 26;
        const x = moon.x + Math.sin(k * 5.3 + t * 0.9) * (8 + far * 46);
        frame.dot(x, 566 + far ** 1.5 * 330, 16 + far * 44, "#f3dcf2", 0.34 * (1 - far) * (0.6 + 0.4 * Math.sin(t * 1.7 + k * 2)), {
          stretch: 0.08,
        });
      }
      for (const { x, near, y, drift, sway } of lamps) {
        // Runs from -80 to 620, so that a lantern, at most about 22 in radius, is outside the
        // picture when it jumps to the other side.
        const place = wrap(x + t * drift, width + 160) - 80;
        const bob = y + Math.sin(t * 1.1 + sway) * (1 + near * 3);
        const size = 5 + near * 17;
        const flame = 0.85 + 0.15 * Math.sin(t * 5 + sway * 3);
        // The reflection below, stretched to 2.2 times its width. Halo, paper and flame then go
        // over it.
        frame.dot(place, bob + size * 2.6, size * 1.5, "#ffb169", 0.32 * flame, { stretch: 2.2 });
        frame.dot(place, bob, size * (4.4 + loud), "#ff9d57", 0.34 * flame);
        frame.dot(place, bob, size, "#ffd08c", 1, { edge: 0.35, stretch: 1.15 });
        frame.dot(place, bob + size * 0.2, size * 0.6, "#fff4d8", flame);
      }
    },
  },
  {
    slug: "rain-window",
    titleEn: "Window in the Rain",
    titleZh: "雨窗",
    song: "before-the-rain-stops",
    from: 30.8,
    seconds: 18.5,
    draw(frame, { t, loud }) {
      frame.sky(["#2a2150", "#4a3a80", "#7d68ad", "#4b3880", "#20163f"]);
      for (const { x, y, size, ink, drift, sway } of lights) {
        // Adding 90 before wrapping and taking it off afterwards leaves a light at its own x when
        // t is 0, and lets it jump only between -90 and 630. That is beyond the edge for the
        // largest radius, 78.
        const place = wrap(x + t * drift + 90, width + 180) - 90;
        const glow = 0.26 + 0.12 * Math.sin(t * 0.6 + sway) + loud * 0.12;
        frame.dot(place, y, size, ink, glow, { edge: 0.12 });
        frame.dot(place, y, size * 1.9, ink, glow * 0.4);
      }
      // A dark rim, a pale belly set slightly lower and a bright point at the upper left make a
      // drop look round.
      const drop = (x: number, y: number, size: number) => {
        frame.dot(x, y, size, "#1d1440", 0.3, { edge: 0.5, stretch: 1.15 });
        frame.dot(x, y + size * 0.25, size * 0.75, "#d9ccf6", 0.5, { stretch: 1.1 });
        frame.dot(x - size * 0.3, y - size * 0.35, size * 0.32, "#ffffff", 0.9);
      };
      for (const { x, y, size } of drops) drop(x, y, size);
      for (const { x, start, speed, size, sway } of runners) {
        // Runs from -40 to 1260. At the end even the top of the 300 pixel trail is below the
        // picture, so the restart isn't seen. The sine varies the pace by at most 42 pixels a
        // second, less than the slowest speed of 50, so a drop slows down but never climbs.
        const y = wrap(start + t * speed + Math.sin(t * 1.4 + sway) * 30, height + 340) - 40;
        // The sideways shift depends on the height and not on the time, so the trail lies exactly
        // where the drop has passed.
        const slide = (at: number) => x + Math.sin(at / 70 + sway) * 5;
        for (let back = 300; back > 0; back -= 5) frame.dot(slide(y - back), y - back, size * 0.62, "#cfc0f2", 0.16 * (1 - back / 300));
        drop(slide(y), y, size);
      }
    },
  },
  {
    slug: "night-drive",
    titleEn: "Night Drive North",
    titleZh: "夜路向北",
    song: "northbound-lights",
    from: 25.8,
    seconds: 17.1,
    draw(frame, { t, loud, done }) {
      frame.sky(["#0d0824", "#20124f", "#4a2aa6", "#8f62ea", "#e9a9c4"], 640);
      for (const { x, y, size, twinkle } of stars)
        frame.dot(wrap(x - t * 1.5, width), y, size, "#fdf6ec", 0.45 + 0.4 * Math.sin(t * 1.7 + twinkle));
      frame.dot(width * 0.7, 560 - done * 60, 300 + loud * 70, "#ffc9b8", 0.55);
      frame.dot(width * 0.7, 500 - done * 70, 48, "#fff2e0", 1, { edge: 0.05 });
      road.forEach(({ crest, line, level, height: size, speed }, i) => {
        // Adding to x as time passes moves the ridge to the left.
        const top = (x: number) => level + line(x + t * speed) * size;
        frame.land(top, [crest, ["#7a55c4", "#5c3aa8", "#422686", "#2a1660", "#080416"][i]!], 150);
        // The lamps belong to the fourth ridge and are painted before the fifth, which can hide
        // them.
        if (i !== 3) return;
        for (let k = 0; k < lampposts; k++) {
          // The same speed as the ridge, so each lamp keeps its place on the hill. The 11 lamps,
          // 70 apart, repeat every 770 pixels and jump from -100 to 670, outside the picture
          // together with their glow.
          const x = wrap(k * 70 - t * speed, lampposts * 70) - 100;
          const y = top(x) - 26;
          frame.dot(x, y, 34 + loud * 12, "#ffb877", 0.5);
          frame.dot(x, y, 4.5, "#fff3dd", 1, { edge: 0.4 });
          frame.dot(x, y + 38, 30, "#ffb877", 0.22, { stretch: 0.3 });
        }
      });
    },
  },
  {
    slug: "paper-birds",
    titleEn: "Paper Birds",
    titleZh: "纸鸟",
    song: "where-the-map-ends",
    from: 41,
    seconds: 20.4,
    draw(frame, { t, loud, done }) {
      const sun = { x: width * 0.42, y: 520 - done * 190 };
      frame.sky(["#f3eef8", "#f8ece8", "#fbdccb", "#f7c3b6"], 640);
      frame.dot(sun.x, sun.y, 340 + loud * 60, "#fff0d8", 0.9);
      frame.dot(sun.x, sun.y, 74, "#ffffff", 1, { edge: 0.04 });
      for (const { crest, foot, line, level, height: size, speed } of peaks) {
        // Subtracted, unlike in the other scenes: y grows downwards, and the sharp tips of a steep
        // skyline are its highest values, so this points them up.
        frame.land((x) => level - line(x + t * speed) * size, [crest, foot], 190);
      }
      for (const { x, y, size, beat, sway } of flock) {
        const [left, up] = [150 + x + done * 330, 330 + y - done * 60 + Math.sin(t * 0.9 + sway) * 7];
        // Swings between -0.5 and 1, so the wings rise farther above the body than they dip below
        // it.
        const wing = Math.sin(t * 4.2 + beat) * 0.75 + 0.25;
        // Corners are given in units of the bird's size around its middle, with negative values
        // up, and are moved to its place here.
        const fold = (corners: readonly (readonly [x: number, y: number])[], ink: string) =>
          frame.sheet(
            corners.map(([right, down]) => [left + right * size, up + down * size]),
            ink,
          );
        // The tail comes first, then the far wing, the body and the near wing, so that each fold
        // overlaps the ones behind it.
        fold(
          [
            [-0.1, 0],
            [-1.25, -0.3],
            [-0.3, 0.22],
          ],
          "#7d55e6",
        );
        // The tip goes from 1.45 above the middle when the wing is up to about 0.43 below it when
        // it is down.
        fold(
          [
            [0.7, 0],
            [-0.5, 0],
            [-0.55, -wing * 1.25 - 0.2],
          ],
          "#9b78f0",
        );
        fold(
          [
            [1.25, -0.2],
            [-0.4, -0.05],
            [0, 0.34],
          ],
          "#4a26a8",
        );
        // Moves with the same `wing` value as the far one, so both beat together.
        fold(
          [
            [0.8, 0.02],
            [-0.4, 0.04],
            [-0.15, 0.1 - wing * 1.15],
          ],
          "#6a3cdd",
        );
      }
    },
  },
  {
    slug: "dancers",
    titleEn: "Two Lights Dancing",
    titleZh: "双光共舞",
    song: "winter-carousel",
    from: 25.2,
    seconds: 16.8,
    draw(frame, { t, loud, done }) {
      frame.sky(["#dcd3f3", "#ece4f6", "#f9f1ee", "#fbe3d6"], 700);
      frame.dot(width * 0.5, 430 - done * 40, 330 + loud * 50, "#fffdf6", 0.9);
      frame.dot(width * 0.5, 430 - done * 40, 84, "#ffffff", 1, { edge: 0.06 });
      frame.land((x) => 640 + drifts[0](x + t * 2) * 40, ["#d9cbf1", "#efe4f5"], 130);
      frame.land((x) => 715 + drifts[1](x + t * 4) * 34, ["#c2aeea", "#e6daf4"], 130);
      // Half a turn apart, so the two are always on opposite sides of their common orbit.
      const partners = [
        { ink: "#6a3cdd", lead: 0 },
        { ink: "#ff9d76", lead: Math.PI },
      ];
      // Gives the place at any time, including times before the film starts. The trails need that:
      // at t = 0 they already reach 2.4 seconds back.
      const pose = (at: number, lead: number) => {
        const angle = at * 2.2 + lead;
        const wide = 96 + 42 * Math.sin(at * 0.7);
        return {
          x: width / 2 + Math.cos(angle) * wide + Math.sin(at * 0.5) * 50,
          y: 560 + Math.sin(angle) * 34 + Math.sin(at * 1.1 + lead) * 120,
          back: Math.sin(angle),
        };
      };
      // `back` is positive on the near half of the orbit, where a light is lower and larger.
      // Sorting by it paints the nearer partner last, so the two pass in front of each other in
      // turn.
      for (const { ink, lead } of partners.toSorted((a, b) => pose(t, a.lead).back - pose(t, b.lead).back)) {
        // About 200 faint dots, from the oldest to the newest, overlap into a ribbon that gets
        // wider and stronger towards the light.
        for (let ago = 2.4; ago > 0; ago -= 0.012) {
          const { x, y, back } = pose(t - ago, lead);
          frame.dot(x, y, (1 - ago / 2.4) ** 1.2 * (11 + back * 3) + 0.8, ink, 0.3 * (1 - ago / 2.4), { edge: 0.7 });
        }
        const { x, y, back } = pose(t, lead);
        frame.dot(x, y, 58 + loud * 26, ink, 0.3);
        frame.dot(x, y, 13 + back * 3, "#fffaf2", 1, { edge: 0.3 });
      }
      frame.land((x) => 815 + drifts[2](x + t * 7) * 30, ["#a58ae2", "#d9c9f2"], 150);
      for (const { x, y, size, fall, sway } of snow) {
        // The fall wraps between -10 and 970, and no flake is larger than 5.7, so a flake has left
        // at the bottom before it returns at the top.
        frame.dot(wrap(x + Math.sin(t * 0.7 + sway) * 16, width), wrap(y + t * fall, height + 20) - 10, size, "#ffffff", 0.85);
      }
    },
  },
];
