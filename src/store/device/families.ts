/** The families whose pages work with a model id, in the order in which a page path is tested. */
const DEVICE_FAMILIES = ["mossane", "olbrin", "tiravo", "zantu", "pendrel-fulmix"] as const;

export type DeviceFamily = (typeof DEVICE_FAMILIES)[number];

/** The fragments that mark an address as a family's EQ page. */
const EQ_PAGE_ROUTES: Record<string, DeviceFamily> = {
  "olb-eq-adjust": "olbrin",
  "tiravo-eq-adjust": "tiravo",
  "zantu-eq-adjust": "zantu",
  "pendrel-fulmix-eq-adjust": "pendrel-fulmix",
  "adjust-device": "mossane",
};

export const familyFromEqPath = (url: string) => Object.entries(EQ_PAGE_ROUTES).find(([fragment]) => url.includes(fragment))?.[1];

/** The family that a text names, by its id or as the path of one of its pages. */
export const familyOf = (familyOrPath: string) =>
  DEVICE_FAMILIES.find((family) => family === familyOrPath || familyOrPath.includes(`/${family}/`));
