/** What the app server offers for every speaker, as the pages under "pages/index/audio" list it. */
import { type Data, type Id, type Paging, type Rows, get } from "./operation";

export interface SpeakerFont {
  fontId: Id;
  fontName: string;
}

export interface AlbumBackground {
  backCover: string;
  backName: string;
  /** What the speaker calls it. */
  backValue: Id;
}

export interface DesktopBackground {
  thumbUrl: string;
  backName: string;
  originalUrl: string;
}

export interface NoiseRow {
  noiseId: Id;
  noiseTitle: string;
  /** Despite the names, `noiseCover` is the picture of the current sound, and `noiseCoverChecked` that of the others. */
  noiseCover: string;
  noiseCoverChecked: string;
}

export const speakerLibraryApi = {
  getFontLibrary: get("/system/library/list", "reads").answers<Rows<SpeakerFont>>(),
  getAlbumBackgrounds: get("/system/album/background/list", "reads").takes<Paging>().answers<Rows<AlbumBackground>>(),
  getDesktopBackgrounds: get("/system/topic/backgrounds/listAll", "reads").takes<Paging>().answers<Data<DesktopBackground[]>>(),
  getNoiseList: get("/system/noise/user/list", "reads").answers<Rows<NoiseRow>>(),
};
