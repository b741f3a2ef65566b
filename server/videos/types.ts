export interface Video {
  mvId: number;
  userId: number;
  title: string;
  mvFile: string;
  mvCover: string;
  /** The background colour of the page around it. */
  bgColor?: string;
  /** Such as "9:16". */
  aspectRatio: string;
  /** The song that it was made for. */
  songId?: number;
  createTime: string;
  /** Collected before this server counted. */
  earlierCollections?: number;
}
