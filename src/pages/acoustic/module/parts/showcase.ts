/** The demo content of the frame's showcase pages. */

export const scenePicture = "/static/new-ui/118.png";
export const artworkPicture = "/static/new-ui/119.png";

/** All categories share one picture; each shows its own detail of it, as a CSS background position and size. */
export const artCategories = [
  { title: "自然风景", detail: "50% 42% / 100%" },
  { title: "人物写真", detail: "55% 36% / 220%" },
  { title: "抽象艺术", detail: "58% 76% / 240%" },
  { title: "简约纯色", detail: "90% 4% / 200%" },
  { title: "电影场景", detail: "0 92% / 150%" },
  { title: "动漫卡通", detail: "8% 34% / 200%" },
].map(({ title, detail }) => ({ title, background: `url(${artworkPicture}) ${detail}` }));
