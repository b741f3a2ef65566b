import { html, raw } from "hono/html";
import { webPage } from "./webPage";

const texts = {
  en: {
    title: "Music shared with you",
    intro: "Enter the extraction code to save it to your own cloud drive.",
    code: "Extraction code",
    open: "Open in VornelMusic",
  },
  zh: { title: "好友分享的音乐", intro: "输入提取码，即可转存到你的云盘。", code: "提取码", open: "在 VornelMusic 中打开" },
};

/** The share code is in the fragment, "#/cloud-share/CODE", which only the browser sees. "/?link=" starts the app with a launch link. */
const script = `
  document.forms[0].addEventListener("submit", async (event) => {
    event.preventDefault();
    const shareCode = location.hash.split("/").pop();
    const extractCode = event.target.code.value.trim();
    const headers = { "Content-Type": "application/json", "Accept-Language": document.documentElement.lang };
    const reply = await fetch("/prod-api/cloud-share/access", { method: "POST", headers, body: JSON.stringify({ shareCode, extractCode }) })
      .then((response) => response.json())
      .catch((error) => ({ msg: error.message }));
    const link = "vornel://cloud-share/" + encodeURIComponent(shareCode) + "?code=" + encodeURIComponent(extractCode);
    if (reply.code === 200) location.href = "/?" + new URLSearchParams({ link });
    else document.querySelector("[role=alert]").textContent = reply.msg;
  });`;

/** Where a cloud share's link leads: it asks for the extraction code and opens the app with both codes. */
export function cloudSharePage(english: boolean) {
  const { title, intro, code, open } = texts[english ? "en" : "zh"];
  return webPage(
    english,
    title,
    html`<p>${intro}</p>
      <form>
        <input name="code" placeholder="${code}" aria-label="${code}" autocomplete="off" required autofocus />
        <button>${open}</button>
      </form>
      <p role="alert"></p>
      ${raw(`<script>${script}</script>`)}`,
  );
}
