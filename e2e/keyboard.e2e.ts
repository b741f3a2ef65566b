/*
 * Operates the app by keyboard alone and checks where the focus lands after each step. Locator
 * presses focus their element first, while `press` sends keys to whatever has the focus already,
 * so it also proves that the app put the focus there. Enter stands for a tap, Shift+Enter for a
 * long press and Escape for going back. When a focused item is removed, the focus has to pass to a
 * neighbour.
 */
import { type Phone, button, expect, test } from "./phone";

const addresses = "pages/index/address-delivery/address-delivery";

async function press({ page }: Phone, ...keys: string[]) {
  for (const key of keys) await page.keyboard.press(key);
}

test("a region is chosen by keys, and the focus returns to its field", async ({ phone }) => {
  await phone.start({ user: "13919360002" });
  await phone.open(`/${addresses}`);
  await button(phone.route(addresses), "Add Address").first().press("Enter");
  const field = phone.route(addresses).getByRole("button", { name: /^Region/ });
  await field.press("Enter");
  // The picker must take the focus by itself, because the keys below go to the focused element.
  await expect(phone.page.getByRole("button", { name: "北京市" }).first()).toBeFocused();
  // Two steps down from 北京市 reach 河北省, ArrowRight moves to the cities, one step down gives 唐山市,
  // and Enter accepts the district that stands there, 路南区.
  await press(phone, "ArrowDown", "ArrowDown", "ArrowRight", "ArrowDown", "Enter");
  await expect(field).toContainText("河北省唐山市路南区");
  await expect(field).toBeFocused();
  // The returned focus must also be visible, as an outline.
  await expect(field).toHaveCSS("outline-style", "solid");
});

test("a slider moves by keys, and the focus is where it was after going back", async ({ phone }) => {
  await phone.start({ user: "13919360003" });
  await phone.open("/pages/adjust-page/adjust-page");
  const screen = phone.route("pages/adjust-page/adjust-page");
  await button(screen, "Add Custom").press("Enter");
  await button(screen, "Confirm").press("Enter");
  const band = screen.getByRole("slider", { name: "62", exact: true });
  // focus() doesn't wait for a control to be enabled, and a disabled one can't take the keys.
  await expect(band).toBeEnabled();
  await band.focus();
  // Two steps up and one down leave one step: 0.5, 1, then 0.5 dB.
  await press(phone, "ArrowUp", "ArrowUp", "ArrowDown");
  await expect(band).toHaveAttribute("aria-valuetext", "+0.5 dB");
  await phone.open("/pages/about/about");
  await phone.shows("pages/about/about");
  await press(phone, "Escape");
  await expect(band).toBeFocused();

  await button(screen, /^Custom 1/).press("Shift+Enter");
  await expect(button(screen, "Delete Preset")).toBeVisible();
});

test("the arrow keys swipe through the feed, and a comment is deleted by keys", async ({ phone }) => {
  const home = "pages/index/new-index";
  await phone.start({ user: "13919360004" });
  await button(phone.route("pages/pure_music/pure_music"), "Home").press("Enter");
  await phone.shows(home);
  const screen = phone.route(home);
  const row = screen.locator(".row-pager .row:not([inert])");
  // The position is read from the inline style of the current row: index 2 stands at
  // translateY(200%). Waiting for it after each key keeps the next press from arriving during the
  // move.
  const isAt = (index: number) => expect(row).toHaveAttribute("style", `transform: translateY(${index * 100}%);`);
  await press(phone, "ArrowDown");
  await isAt(1);
  await press(phone, "ArrowDown");
  await isAt(2);
  // The slider needs the key itself.
  await row.getByRole("slider").press("ArrowUp");
  // This press moves the feed from row 2 to row 1. Had the slider's ArrowUp moved it too, it would
  // end at row 0.
  await button(screen, "Search").press("ArrowUp");
  await isAt(1);

  await button(row, /^Comments/).press("Enter");
  const commentOf = (text: string) => screen.getByRole("article").filter({ hasText: text });
  for (const text of ["Written first", "Written by keys"]) {
    await screen.getByRole("textbox", { name: "Leave your story" }).fill(text);
    await button(screen, "Send").press("Enter");
    await commentOf(text).waitFor();
    // Two presses within half a second count as one.
    await phone.page.waitForTimeout(500);
  }
  const comment = commentOf("Written by keys");
  await button(comment, "Reply").press("Shift+Enter");
  await expect(screen.getByRole("menu")).toBeFocused();
  // The menu itself has the focus at first, and ArrowUp from there goes to Delete.
  await press(phone, "ArrowUp");
  await expect(screen.getByRole("menuitem", { name: "Delete" })).toBeFocused();
  await press(phone, "Escape");
  await expect(button(comment, "Reply")).toBeFocused();
  await button(comment, "Reply").press("Shift+Enter");
  await screen.getByRole("menuitem", { name: "Delete" }).press("Enter");
  await button(phone.page.getByRole("alertdialog"), "Delete").press("Enter");
  await expect(comment).toHaveCount(0);
  // The button that had the focus is gone with its comment, so the remaining comment's button
  // takes it.
  await expect(button(commentOf("Written first"), "Reply")).toBeFocused();
});

test("a cloud file is deleted by keys, and the next one has the focus", async ({ phone }) => {
  const drive = "pages/ostrel/music-list/cloud-music-list/cloud-music-list";
  await phone.start({ user: "13919360006" });
  // Saves a share to the account before the page opens, so that there are files to delete.
  await phone.post("/cloud-share/save", { shareCode: "rainwood", extractCode: "7788" });
  await phone.open(`/${drive}`);
  const screen = phone.route(drive);
  const songs = screen.locator("button.song");
  // Remembers the third song. Once the second is deleted it moves up to index 1, where both its
  // name and the focus are checked.
  const next = await songs.nth(2).locator("strong").innerText();
  const count = await songs.count();
  await button(screen, /, More$/)
    .nth(1)
    .press("Enter");
  await button(screen, "Delete from Cloud Drive").press("Enter");
  await button(phone.page.getByRole("alertdialog"), "Confirmation").press("Enter");
  // The shorter list is awaited first, so index 1 below already means the song that moved up.
  await expect(songs).toHaveCount(count - 1);
  await expect(songs.nth(1)).toContainText(next);
  await expect(songs.nth(1)).toBeFocused();
});

test("Tab begins in the page that has opened, and in the tab that was chosen", async ({ phone }) => {
  await phone.start({ user: "13919360005" });
  await button(phone.route("pages/pure_music/pure_music"), "My Account").press("Enter");
  await phone.shows("pages/personal-info/personal-info");
  await button(phone.route("pages/personal-info/personal-info"), "Metropolis").press("Enter");
  await phone.shows("pages/pure_music/pure_music");
  // No element is focused by the test after the tab change, so one Tab shows where the app lets
  // the focus begin.
  await press(phone, "Tab");
  await expect(button(phone.route("pages/pure_music/pure_music"), "Exhibition of Works")).toBeFocused();
});
