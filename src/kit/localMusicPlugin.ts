/** An audio file as the scanner reports it. */
export interface ScannedSong {
  path: string;
  /** Android's content URI of the same file. */
  uri?: string;
  /** The file name with its extension. */
  name: string;
  format: string;
  /** In bytes. */
  size?: number;
  /** In ms. Protected audio has none. */
  duration?: number;
  /** Phones differ in which of the three they fill. */
  artist?: string;
  author?: string;
  singer?: string;
  album_id?: number | string;
}

export interface LocalMusicPlugin {
  /** `minDuration` is in seconds. It answers once; without `list` when the scan failed. */
  scanLocalMusic(options: { minDuration: number }, answer: (result: { list?: ScannedSong[] }) => void): void;
}
