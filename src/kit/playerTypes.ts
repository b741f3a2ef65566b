/** Replies are JSON text, times milliseconds, gains dB × 125. */
export interface AndroidPlayer {
  stop(): void;
  /** The listener runs once for every track that ends. */
  setOnCompletionListener(listener: () => void): void;
  /** Calls back with {success} once the length is known, or when the track can't be loaded. */
  initPlay(url: string, gains: number[], playStart: boolean, answer: (text: string) => void): void;
  /** Calls back with {duration, currentPosition, bufferProgress}; the duration is -1 while no track is ready, the buffer a percentage. */
  getCurrentPosition(answer: (text: string) => void): void;
  /** Sets the ten equaliser gains. Despite its name, it has nothing to do with progress. */
  progressChanged(gains: number[]): void;
  seekTo(milliseconds: number): void;
  toPlay(): void;
  toPause(): void;
}

/** Replies are objects, times seconds, gains dB. There is no end callback: a track has ended when its position reaches its length. */
export interface IosPlayer {
  toStop(): void;
  initPlay(url: string, gains: number[], playStart: boolean, answer: (reply: { result: boolean }) => void): void;
  getCurrentPosition(answer: (position: { totalDuration: number; currentTime: number }) => void): void;
  /** Sets the equaliser gain of one band. */
  progressChanged(gain: number, band: number): void;
  seekTo(seconds: number): void;
  toPlay(): void;
  toPause(): void;
}

export interface PlayerAdapters {
  android: AndroidPlayer;
  ios: IosPlayer;
  /** Called when the system pauses playback: an incoming call, or blocked autoplay. */
  onInterruption(listener: () => void): void;
}
