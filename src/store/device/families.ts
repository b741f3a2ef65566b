/** The families whose pages work with a model id, in the order in which a page path is tested. */
const DEVICE_FAMILIES = {
  MOSSANE: "mossane",
  OLBRIN: "olbrin",
  TIRAVO: "tiravo",
  ZANTU: "zantu",
  PENDREL_FULMIX: "pendrel-fulmix",
} as const;

export type DeviceFamily = (typeof DEVICE_FAMILIES)[keyof typeof DEVICE_FAMILIES];

/** The fragments that mark an address as a family's EQ page. */
const EQ_PAGE_ROUTES: Record<string, DeviceFamily> = {
  "olb-eq-adjust": "olbrin",
  "tiravo-eq-adjust": "tiravo",
  "zantu-eq-adjust": "zantu",
  "pendrel-fulmix-eq-adjust": "pendrel-fulmix",
  "adjust-device": "mossane",
};

const families = Object.values(DEVICE_FAMILIES);

const familyFromPath = (path: string) => families.find((family) => path.includes(`/${family}/`));

export const familyFromEqPath = (url: string) => Object.entries(EQ_PAGE_ROUTES).find(([fragment]) => url.includes(fragment))?.[1];

/** The family that a text names, by its id or as the path of one of its pages. */
export const familyOf = (familyOrPath: string) => families.find((family) => family === familyOrPath) ?? familyFromPath(familyOrPath);
