/** A scene's frame, as width over height. Every ratio but "16:9" is shown upright. */
export const frameRatio = (aspectRatio: string) => (aspectRatio === "16:9" ? 16 / 9 : 9 / 16);
