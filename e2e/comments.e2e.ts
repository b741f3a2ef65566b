/*
 * Walks through the life of a comment in one test: it is written in the panel of the home tab,
 * answered, opened on the replies page and deleted. After each step the shown count is compared
 * with the count read at the start, so the steps build on each other and can't be reordered.
 */
import type { Locator } from "@playwright/test";
import { expect, test } from "./phone";

const home = "pages/index/new-index";
const detail = "pages/index/comment/comment-detail";

async function write(place: Locator, text: string) {
  await place.getByRole("textbox").fill(text);
  // The button is throttled: two presses within half a second count as one.
  await place.page().waitForTimeout(500);
  await place.getByRole("button", { name: "Send" }).click();
  // Waits for the sent text to appear as an entry, so the counts are read after the sending. The
  // text may stand in more than one entry, hence the first.
  await expect(place.getByRole("article").filter({ hasText: text }).first()).toBeVisible();
}

test("comment, reply, open the replies and delete: the count agrees everywhere", async ({ phone }) => {
  const { page } = phone;
  await phone.start({ user: "13800000021" });
  await phone.switchTab(`/${home}`);
  const opener = phone.route(home).getByRole("button", { name: "Comments" }).first();
  // Waits for a count above zero. Read too early, an empty label would turn into 0 and spoil the
  // sums below.
  await expect(opener).toHaveText(/[1-9]/);
  const before = Number(await opener.innerText());
  await opener.click();
  const panel = phone.route(home).getByRole("dialog");
  const replies = phone.route(detail);
  const counts = (comments: number) => expect(panel.getByRole("heading", { name: `Comments（${comments}）` })).toBeVisible();
  const countsReplies = (count: number) => expect(replies.getByRole("heading", { name: `${count} replies` })).toBeVisible();

  async function openMenu(text: Locator) {
    // A long press is ignored right after the list has scrolled.
    await page.waitForTimeout(600);
    await text.hover();
    await page.mouse.down();
    // The button is held down until the menu is there, as a release before that would be a plain
    // click.
    await page.getByRole("menuitem", { name: "Delete" }).waitFor();
    await page.mouse.up();
  }

  async function deleteByPress(text: Locator) {
    await openMenu(text);
    await page.getByRole("menuitem", { name: "Delete" }).click();
    // The menu item only asks; this second button deletes.
    await page.getByRole("button", { name: "Delete", exact: true }).click();
    await expect(text).toBeHidden();
  }

  await counts(before);
  await write(panel, "First light");
  await counts(before + 1);
  // A tap on a comment turns the text field into a reply to it.
  await panel.getByText("First light").click();
  await expect(panel.getByPlaceholder(/^Reply @/)).toBeFocused();
  await write(panel, "Second light");
  // A reply counts as a comment too: from 5, the comment makes 6 and its reply 7.
  await counts(before + 2);

  await panel
    .getByRole("button", { name: /View total.1.replies/ })
    .first()
    .click();
  await countsReplies(1);
  await write(replies, "Third light");
  await countsReplies(2);
  await deleteByPress(replies.getByText("Third light"));
  await countsReplies(1);
  await replies.getByRole("button", { name: "Back" }).click();

  // The third text was added and deleted on the replies page, so the panel must be back at the
  // same sum.
  await counts(before + 2);
  // Back closes the menu, not the panel below it.
  await openMenu(panel.getByText("First light"));
  await phone.systemBack();
  await expect(page.getByRole("menu")).toHaveCount(0);
  await deleteByPress(panel.getByText("First light"));
  // Deleting the comment takes its reply with it, so the count falls by two, from 7 to 5 in the
  // example.
  await counts(before);
  await panel.getByRole("button", { name: "Back" }).click();
  await expect(opener).toHaveText(String(before));
});
