import { clamp, sumBy } from "es-toolkit";

/** One band of a parametric EQ: frequency in Hz, gain in dB. */
export interface Band {
  freq: number;
  gain: number;
  q: number;
  filter: string;
}

/** The output levels that the chart shows, in dB. Above `maximum` the DAC distorts. */
export const LEVELS = { bottom: -16, baseline: 0, maximum: 4, top: 6 };

const minQ = 0.1;

const bellResponse = (octaves: number, { gain, q }: Band) => gain * Math.exp(-0.5 * (octaves * Math.max(q || 1, minQ)) ** 2);

const cutResponse = (octaves: number, { gain, q }: Band) => -Math.max(Math.abs(gain), 12) * clamp(octaves * Math.max(q, minQ) * 0.35, 0, 1);

/** An approximation for display, not the DAC's real filters. */
function bandResponse(frequency: number, band: Band): number {
  if (!(frequency > 0 && band.freq > 0)) return 0;
  const octaves = Math.log2(frequency / band.freq);
  switch (band.filter.toUpperCase()) {
    case "LS":
      return bellResponse(Math.max(octaves, 0), band);
    case "HS":
      return bellResponse(Math.min(octaves, 0), band);
    case "LP":
    case "LPF":
      return cutResponse(octaves, band);
    case "HP":
    case "HPF":
      return cutResponse(-octaves, band);
    default:
      return bellResponse(octaves, band);
  }
}

const toDisplayLevel = (gain: number) => clamp((5 / 6) * gain - 5, LEVELS.bottom, LEVELS.top);

/** The output level at each band's own frequency. */
export const buildDacCurve = (bands: Band[]) => bands.map(({ freq }) => toDisplayLevel(sumBy(bands, (band) => bandResponse(freq, band))));
