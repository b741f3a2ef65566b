import { Hono } from "hono";
import { html } from "hono/html";
import { agreement, privacy } from "./agreements";
import { cloudSharePage } from "./cloudSharePage";
import { webPage } from "./webPage";

/** The pages of the web site that the app shows in a frame, in the language of their address. */
export const webPages = new Hono();

for (const [path, document] of Object.entries({ agreement, privacy })) {
  webPages.get(`/${path}`, (context) => {
    const english = context.req.query("locale") === "en";
    const { title, since, sections } = document[english ? "en" : "zh"];
    return context.html(
      webPage(
        english,
        title,
        html`<p class="since">${since}</p>
          ${sections.map(
            ([heading, ...paragraphs]) =>
              html`<h2>${heading}</h2>
                ${paragraphs.map((paragraph) => html`<p>${paragraph}</p>`)}`,
          )}`,
      ),
    );
  });
}

// Receivers open this one in their browser, so it follows the browser's language.
webPages.get("/cloud/", (context) => context.html(cloudSharePage(!context.req.header("Accept-Language")?.startsWith("zh"))));
