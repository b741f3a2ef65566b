import { type Data, type Id, type Rows, get } from "./operation";

/** The codes of `typeId`: the part of the earphone that an option belongs to. */
export const partTypes = { faceplate: 1, logo: 2, privateMold: 3, shell: 8 } as const;

/** The `optionId` of the group that holds the faceplate's colour scheme. */
export const faceplateColourGroupId = 1;

/** The codes of `sort`, which split a colour scheme into its lists. */
export const faceplateSorts = { opacity: 1, appearance: 2, colors: 3 } as const;
export const shellSorts = { opacity: 0, colors: 1 } as const;

/** The `optionId`s of the choices that the user fills in: left, then right. */
export const inputOptionIds = { faceplatePictures: [16, 17], logoLetters: [26, 27], logoPictures: [28, 29] } as const;

/** The `optionValue` of a colour that is none: a bare faceplate, or a shell in the model's own colour. */
export const noColour = "#";

export const maxLogoLetters = 3;

export interface CustomModel {
  spuId: Id;
  spuName: string;
  /** In yuan, without options. */
  basePrice: number;
  /** A path below `assetBaseUrl`. */
  imgUrl: string;
  /** The text "null" means none. */
  description?: string | null;
  /** The 3D file, and the shell's own colour as "#rrggbb". */
  modeling?: { moFile: string; moColor: string };
}

/** A series of models. */
export interface CustomCategory {
  categoryId: Id;
  categoryName: string;
  customSpuList: CustomModel[];
}

export interface CustomOption {
  typeId: number;
  optionId: number;
  /** The name; of a colour, its value. */
  optionValue: string;
  /** In yuan. */
  price: number;
  /** The name of a colour. On an option that the user fills in, the typed text. */
  exti?: string;
  /** An address; on a logo preset, a path below `assetBaseUrl`. */
  image?: string;
  sort?: number;
}

/** A part's groups come in a fixed order. Faceplate: colour, own picture, presets. Logo: letters, pictures, presets. */
export interface OptionGroup {
  firstLevel: CustomOption;
  secondLevel: CustomOption[];
}

/** One choice of a design. */
export interface DesignEntry {
  typeId: number;
  optionId: number;
  /** The option's own value, or what the user filled in: a picture's address, letters, a phone number. */
  optionValue: string;
}

export interface CustomDesign {
  spuId: Id;
  categoryId?: Id;
  customDetail: DesignEntry[];
}

export interface CarouselBanner {
  id: Id;
  imageUrl: string;
}

/** What the product page says of the custom earphones. */
export interface CustomizeInfo {
  zId: Id;
  zTitel: string;
  /** In yuan. */
  zPrice: number;
  zIntroduce: string;
  /** The lead time. */
  zLead: string;
  /** HTML. Its picture paths begin with "/prod-api", which stands for `assetBaseUrl`. */
  zDesc?: string;
  /** Pictures or videos. */
  banners?: { id: Id; imgUrl: string }[];
}

export const customizationApi = {
  getCustomCategories: get("/music/customCategory/list", "reads").answers<Data<CustomCategory[]>>(),
  getCustomOptions: get("/custom-spu/spu/customOptionList", "reads").takes<{ spuId: Id; categoryId?: Id }>().answers<Data<OptionGroup[]>>(),
  getCarouselList: get("/system/carousel/getCarouselList", "reads").answers<Data<CarouselBanner[]>>(),
  getCustomizeList: get("/system/customize/list", "reads").answers<Rows<CustomizeInfo>>(),
};
