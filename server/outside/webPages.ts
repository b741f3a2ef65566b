import { Hono } from "hono";
import { html, raw } from "hono/html";
import { agreement, privacy } from "./agreements";

const style = `
  body { margin: 0 auto; max-width: 640px; padding: 28px 24px 64px; background: #f7f5f1; color: #1b1730;
    font: 15px/1.75 -apple-system, "PingFang SC", "Noto Sans SC", sans-serif; }
  h1, h2 { font-family: "SourceHanSerifCN", "Noto Serif SC", Georgia, serif; line-height: 1.35; }
  h1 { margin: 0 0 4px; font-size: 26px; }
  h2 { margin: 32px 0 6px; font-size: 17px; }
  p { margin: 0 0 10px; }
  .since { color: #8f8aa0; font-size: 13px; }`;

/** The pages of the web site that the app shows in a frame, in the language of their address. */
export const webPages = new Hono();

for (const [path, document] of Object.entries({ agreement, privacy })) {
  webPages.get(`/${path}`, (context) => {
    const english = context.req.query("locale") === "en";
    const { title, since, sections } = document[english ? "en" : "zh"];
    return context.html(
      html`<!doctype html>
        <html lang="${english ? "en" : "zh-CN"}">
          <head>
            <meta charset="utf-8" />
            <meta name="viewport" content="width=device-width, initial-scale=1" />
            <title>${title}</title>
            <style>
              ${raw(style)}
            </style>
          </head>
          <body>
            <h1>${title}</h1>
            <p class="since">${since}</p>
            ${sections.map(
              ([heading, ...paragraphs]) =>
                html`<h2>${heading}</h2>
                  ${paragraphs.map((paragraph) => html`<p>${paragraph}</p>`)}`,
            )}
          </body>
        </html>`,
    );
  });
}
