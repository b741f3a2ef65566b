/*
 * Publishes posts and looks at them as readers do. The first two tests write through the editor,
 * using write for the title, text and picture, and then follow the post to a song or a design. The
 * last one publishes nothing: it rewrites the server's replies and records which addresses the
 * pages request.
 */
import type { Locator } from "@playwright/test";
import { type Phone, button, expect, inPager, tapTo, test } from "./phone";

const publishPage = "pages/post-moment/post-moment";
const detailPage = "pages/index/case-detail/case-detail";

async function write(phone: Phone, editor: Locator, title: string, content: string) {
  await editor.locator("input").first().fill(title);
  await editor.locator("textarea").fill(content);
  // The wait starts before the tap that opens the chooser, or the event could be missed. It is
  // awaited further down, once the tap is done.
  const chooser = phone.page.waitForEvent("filechooser");
  await button(editor, /^Add/).click();
  await (await chooser).setFiles("public/static/logo1.png");
  // The tile turns to success before the caller goes on, so the post isn't sent without its
  // picture.
  await expect(editor.locator(".tile.success")).toBeVisible();
}

test("an art note with a picture and a song hangs in the exhibition, and its song plays", async ({ phone }) => {
  await phone.start({ platform: "ios", user: "13800001901" });
  await phone.open("/pages/pure_music/art-exhibition/art-exhibition");
  const exhibition = phone.route("pages/pure_music/art-exhibition/art-exhibition");
  await tapTo(phone, button(exhibition, "Post a Note"), publishPage);
  const editor = phone.route(publishPage);
  await write(
    phone,
    editor,
    "Night train",
    '<b>Bold</b><img src="data:," onerror="console.error(1)"><p style="position:fixed;inset:0">x</p><audio autoplay></audio>',
  );

  await tapTo(phone, button(editor, "Choose a Song"), "pages/music_create/select-music");
  const picker = phone.route("pages/music_create/select-music");
  const song = picker.getByRole("checkbox").first();
  // The title isn't fixed in the test: it is read from the picker and then looked for in the
  // editor and in the finished post.
  const songTitle = (await song.innerText()).trim();
  await song.click();
  await button(picker, "Done").click();
  await expect(editor).toContainText(songTitle);
  await phone.shows(publishPage);
  await button(editor, "Done").click();

  await phone.shows("pages/pure_music/art-exhibition/art-exhibition");
  await tapTo(phone, button(exhibition, "Night train"), detailPage);
  // Simple formatting survives in the shown note, while the audio element is dropped.
  await expect(phone.route(detailPage).locator("b")).toHaveText("Bold");
  await expect(phone.route(detailPage).locator("audio")).toHaveCount(0);
  // The click would fail if the note's text lay over the page.
  await tapTo(phone, button(phone.route(detailPage), songTitle), "pages/music-detail-page/music-detail-page");
  await expect.poll(() => phone.page.evaluate(() => navigator.mediaSession.playbackState)).toBe("playing");
});

test("an order is published as a case; somebody else likes it and starts from its design", async ({ phone }) => {
  await phone.start({ platform: "ios", user: "13800000001" });
  await phone.open("/pages/personal-info/order-list/order-detail/order-detail?id=80003");
  await tapTo(phone, button(phone.route("pages/personal-info/order-list/order-detail/order-detail"), "Share Your Design"), publishPage);
  const editor = phone.route(publishPage);
  await write(phone, editor, "Morning dew", "Small and pink");
  // One tap on the switch has to leave the name out of the case, which the second account checks
  // later.
  await editor.getByRole("switch", { name: "Show my profile" }).click();
  await button(editor, "Done").click();
  await expect(editor).toHaveCount(0);

  // The like and the design are tried from another account than the author's.
  await phone.logIn("13800001902");
  await phone.open("/pages/index/custom-case/custom-case");
  await tapTo(phone, button(phone.route("pages/index/custom-case/custom-case"), "Morning dew").first(), detailPage, inPager);
  const detail = phone.route(detailPage);
  await button(detail, /^Like/).click();
  // The new case starts without likes, so a single tap must show 1.
  await expect(button(detail, /^Like/)).toHaveText("1");
  await expect(detail).not.toContainText("Robin Vale");

  await button(detail, "Get This Design").click();
  await phone.shows("pages/index/panel-params/panel-params");
  await expect(phone.route("pages/index/panel-params/panel-params")).toContainText("1060");
});

test("a post can't load pictures from elsewhere", async ({ phone, page }) => {
  const picture = "https://elsewhere.example/1.png";
  // Gathers ways in which markup can name a picture: src, an address without a scheme, srcset, a
  // picture source, a table background and CSS. String.raw keeps the backslash, so that CSS reads
  // the escape as the letter u and the value as a url. The last entry is harmless and must
  // survive.
  const content = [
    `<img src="${picture}"><img src="//elsewhere.example/2.png"><img srcset="${picture} 1x">`,
    `<picture><source srcset="${picture}"><img src="data:,"></picture><table background="${picture}"><tr><td>x</td></tr></table>`,
    String.raw`<p style="background:url(${picture})">x</p><p style="background:\75rl(${picture})">x</p>`,
    `<p style="text-align:center">Still here</p><img alt="own" src="/media/photos/7.png">`,
  ].join("");
  await page.route("**/api/feeds/*", async (route) => {
    const response = await route.fetch();
    const reply = await response.json();
    // A list answers with rows and a single post with data; both are changed in the same way.
    for (const post of reply.rows ?? [reply.data]) {
      post.content = content;
      // Goes to the front of the media list, so it comes before the post's own pictures.
      post.mediaList.unshift({ mediaType: 1, mediaUrl: picture });
    }
    await route.fulfill({ response, json: reply });
  });
  const asked: string[] = [];
  // Registered before the app starts, so that requests from the first page on are seen.
  page.on("request", (request) => void (request.url().includes("elsewhere.example") && asked.push(request.url())));

  await phone.start();
  await phone.open("/pages/index/custom-case/custom-case");
  await expect(phone.route("pages/index/custom-case/custom-case").locator(".post-card img").first()).toBeVisible();
  await phone.open(`/${detailPage}?feedId=1`);
  const post = phone.route(detailPage);
  await expect(post.getByText("Still here")).toHaveCSS("text-align", "center");
  await expect(post.getByAltText("own")).toHaveJSProperty("complete", true);
  // By now the cards and the post have been rendered, which gives the empty list below its
  // meaning: nothing was requested although the pages had every occasion.
  await expect(post.locator(".pictures img")).toHaveCount(4);
  expect(asked).toEqual([]);
});
