/** The centre frequency of each band, in Hz. */
const bands = [31, 62, 125, 250, 500, 1000, 2000, 4000, 8000, 16_000];
/** The Q factor for bands one octave wide. */
const bandWidth = Math.SQRT2;
/** The time constant of a gain change, in seconds: a sudden change would click. */
const rampTime = 0.02;

const amplitude = (decibels: number) => 10 ** (decibels / 20);

/** Where the response is sampled: 12 points an octave, with each band's centre among them. */
const probes = bands.flatMap((centre) => Array.from({ length: 12 }, (_, step) => centre * 2 ** ((step - 6) / 12)));

/** What one peaking biquad filter adds at a frequency, in dB. */
function bandResponse(centre: number, gain: number, frequency: number, sampleRate: number): number {
  const warp = (hertz: number) => Math.tan((Math.PI * hertz) / sampleRate);
  const ratio = warp(frequency) / warp(centre);
  const distance = (bandWidth * (ratio - 1 / ratio)) ** 2;
  return 10 * Math.log10((distance + amplitude(gain)) / (distance + amplitude(-gain)));
}

/** The highest boost of all filters together, in dB. They overlap, so it can exceed the largest gain. */
export function headroom(gains: number[], sampleRate: number): number {
  const response = (frequency: number) =>
    bands.reduce((sum, centre, band) => sum + bandResponse(centre, gains[band]!, frequency, sampleRate), 0);
  return Math.max(0, ...probes.filter((frequency) => frequency < sampleRate / 2).map(response));
}

/**
 * Ten filters behind an audio element. They are connected only once a gain is not zero: on some
 * phones sound that runs through filters ends when the screen locks, while a plain element plays on.
 */
export function createEqualiser(audio: HTMLAudioElement) {
  const gains = bands.map(() => 0);
  let chain: { context: AudioContext; entry: GainNode; filters: BiquadFilterNode[] } | undefined;

  function connect() {
    const context = new AudioContext();
    const entry = context.createGain();
    const filters = bands.map((frequency) => new BiquadFilterNode(context, { type: "peaking", frequency, Q: bandWidth }));
    const nodes: AudioNode[] = [context.createMediaElementSource(audio), entry, ...filters, context.destination];
    nodes.reduce((from, to) => from.connect(to));
    return { context, entry, filters };
  }

  function apply() {
    if (!chain && gains.every((gain) => gain === 0)) return;
    chain ??= connect();
    const { context, entry, filters } = chain;
    filters.forEach((filter, band) => filter.gain.setTargetAtTime(gains[band]!, context.currentTime, rampTime));
    // Lowered beforehand, so that loud music doesn't clip.
    entry.gain.setTargetAtTime(amplitude(-headroom(gains, context.sampleRate)), context.currentTime, rampTime);
    wake();
  }

  /** Browsers keep an AudioContext suspended until a user gesture. */
  function wake() {
    if (chain?.context.state === "suspended") void chain.context.resume();
  }

  return {
    wake,
    /** In dB, lowest band first. Missing gains count as 0. */
    setGains(values: number[]) {
      bands.forEach((_, band) => (gains[band] = Number(values[band]) || 0));
      apply();
    },
    setGain(band: number, value: number) {
      if (band in gains) gains[band] = Number(value) || 0;
      apply();
    },
  };
}
