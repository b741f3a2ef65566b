// The page's end of the app's web view (src/kit/WebView.vue).
addEventListener("message", ({ source, origin, data }) => {
  if (source === parent && origin === location.origin) window.handleAppMessage(data);
});

export const tellApp = (message) => parent.postMessage([message], location.origin);

export const element = (tag, properties) => Object.assign(document.createElement(tag), properties);

/** Lists the start message in #start, and shows the page in its language. Returns whether that is English. */
export function showStart(message) {
  const fields = Object.entries(message).flatMap(([name, value]) => [
    element("dt", { textContent: name }),
    element("dd", { textContent: value }),
  ]);
  document.querySelector("#start").replaceChildren(...fields);
  const isEnglish = message.locale === "en";
  document.documentElement.lang = isEnglish ? "en" : "zh-CN";
  for (const node of document.querySelectorAll("[data-en]")) node.textContent = isEnglish ? node.dataset.en : node.dataset.zh;
  document.body.hidden = false;
  return isEnglish;
}
