/** The colour of the light behind the adapter's pictures. */
export const ZANTU_TINT = "#b9a3ee";
