/*
 * Wraps a page's content in the site's common HTML frame, with the language, the styles and the
 * title, which serves as both document title and heading. Hono's html escapes the plain title,
 * while content is already an html result and goes in as markup.
 */
import { html, raw } from "hono/html";

/**
 * Inserted raw: escaping would turn the quotes round the font names into entities, which browsers
 * don't decode inside a style element.
 */
const style = `
  body { margin: 0 auto; max-width: 640px; padding: 20px 18px 64px; background: #f7f5f1; color: #1b1730;
    font: 15px/1.7 system-ui, -apple-system, "PingFang SC", "Noto Sans SC", "Noto Sans CJK SC", sans-serif; }
  h1, h2 { font-weight: 600; line-height: 1.35; }
  h1 { margin: 0 0 4px; font-size: 21px; }
  h2 { margin: 32px 0 6px; font-size: 17px; }
  p { margin: 0 0 10px; }
  .since { color: #6b667f; font-size: 13px; }
  input, button { box-sizing: border-box; width: 100%; height: 48px; margin: 8px 0; border-radius: 24px; font: inherit; text-align: center; }
  input { border: 1px solid #e9e5ef; }
  button { border: 0; background: #6a3cdd; color: #fff; font-weight: 600; }
  [role="alert"] { color: #c53044; }
  @media (prefers-color-scheme: dark) {
    body { background: #14111f; color: #f4f1fa; }
    .since { color: #9792a9; }
    [role="alert"] { color: #ff8494; }
  }`;

/** A page of the web site, under its title. */
export const webPage = (english: boolean, title: string, content: ReturnType<typeof html>) =>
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
        ${content}
      </body>
    </html>`;
