/*
 * Reads the libraries of fonts, noises and backgrounds; both background lists ask for one fixed
 * page of up to 100 entries.
 */
import { speakerLibraryApi } from "@api/speakerLibrary";
import { callsOf } from "./calls";

const calls = callsOf(speakerLibraryApi);

/** Nothing beyond it is ever read. */
const firstPage = { pageNum: 1, pageSize: 100 };

export const { getFontLibrary, getNoiseList } = calls;
export const getAlbumBackgrounds = () => calls.getAlbumBackgrounds(firstPage);
export const getDesktopBackgrounds = () => calls.getDesktopBackgrounds(firstPage);
