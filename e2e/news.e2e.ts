/*
 * Exercises the tabbed news list, a contest's page with its sign-up form, and detail pages built
 * from an address alone. Single server answers are replaced or aborted through Playwright routes,
 * and the tests then check what still shows. Locators are looked up anew at each use, so one
 * constant serves before and after a page is closed and reopened.
 */
import { button, expect, inPager, tapTo, test } from "./phone";

const news = "pages/news/news";
const detail = "pages/news/detail/exhibition-page";
const form = "pages/news/detail/form";

test("every tab has its cards; a failed list can be tried again, and the rows outlive the page", async ({ phone }) => {
  await phone.start();
  // The stub answers once, so the first request for this list fails and the retry under Tenders
  // reaches the server.
  await phone.page.route("**/system/project/list*", (route) => route.fulfill({ json: { code: 500, msg: "Busy" } }), { times: 1 });
  await phone.open(`/${news}`);
  const page = phone.route(news);
  const list = page.locator(".generic-list:not([inert])");
  const cards = list.locator(".news-card");
  // Ten rows come first; scrolling to the last card loads two more, 10 + 2 = 12.
  await expect(cards).toHaveCount(10);
  await cards.last().scrollIntoViewIfNeeded();
  await expect(cards).toHaveCount(12);
  await expect(list).toContainText("Nothing more here");

  // A tap within 300 ms of the last switch is dropped.
  const openTab = (name: string) =>
    expect(async () => {
      await page.getByRole("tab", { name }).click();
      // A dropped tap is noticed after 100 ms, and toPass taps again until one counts.
      await expect(page.getByRole("tab", { name })).toHaveAttribute("aria-selected", "true", { timeout: 100 });
    }).toPass({ intervals: [100] });
  for (const name of ["Gift Boxes", "Contests", "Salons", "Bespoke", "Dealerships", "Charity"]) {
    await openTab(name);
    await expect(cards.first()).toBeInViewport();
  }
  await openTab("Tenders");
  // The click below doesn't scroll, so the whole button has to be in view first.
  await expect(list.getByRole("button")).toBeInViewport({ ratio: 1 });
  await list.getByRole("button").click(inPager);
  await expect(cards.first()).toContainText("Bidding progress: 35.0%");

  await phone.systemBack();
  await expect(page).toHaveCount(0);
  // With this request aborted, the twelve cards have to come from rows kept after the page was
  // closed.
  await phone.page.route("**/api/topic/list", (route) => route.abort());
  await phone.open(`/${news}`);
  await expect(cards).toHaveCount(12);
});

test("reading a contest, following it twice and signing up", async ({ phone }) => {
  // Server records outlive a test, so another test that follows this contest with the same number
  // would change the first toast.
  await phone.start({ user: "13800002301" });
  await phone.open(`/${news}`);
  await phone.route(news).getByRole("tab", { name: "Contests" }).click();
  const card = phone.route(news).getByRole("button", { name: /Design a Faceplate/ });
  await expect(card).toBeInViewport({ ratio: 1 });
  await tapTo(phone, card, detail, inPager);
  const page = phone.route(detail);
  await expect(page).toContainText("5% of the edition's sales");
  // naturalWidth is 0 until a picture has loaded, so this waits for more than the tag.
  await expect(page.locator(".rich-text img")).toHaveJSProperty("naturalWidth", 1200);

  await button(page, "Follow").click();
  await expect(phone.toast()).toHaveText("Followed successfully");
  await button(page, "Following").click();
  await expect(phone.toast()).toHaveText("You're already following");

  await tapTo(phone, button(page, "Sign Up Now"), form);
  const fields = phone.route(form);
  await fields.getByLabel("Name").fill("Anna");
  await fields.getByLabel("Phone number").fill("13800002301");
  await fields.getByLabel("Occupation").fill("Illustrator");
  // Listening starts before the tap, or the request could be missed.
  const sent = phone.page.waitForRequest("**/system/universalform");
  await button(fields, "Confirmation").click();
  expect((await sent).postDataJSON()).toMatchObject({ topicId: 302, type: "competition", profession: "Illustrator" });
  await button(fields.getByRole("dialog"), "Back").click();
  await phone.shows(detail);
});

test("a row from a hand-written address runs no script, and an unreadable one says so", async ({ phone }) => {
  await phone.start();
  const item = { title: "Bait", createdTime: 5, content: `<p onclick="document.title = 'run'">Tap</p><script>1</script>` };
  await phone.open(`/${detail}?item=${encodeURIComponent(JSON.stringify(item))}`);
  expect(await phone.route(detail).locator(".rich-text").innerHTML()).toBe("<p>Tap</p>");
  await phone.open(`/${detail}?item=null`);
  // The page from the first address was never closed, so last() takes the newer one. The text null
  // is valid JSON but holds no row.
  await expect(phone.route(detail).last()).toContainText("This content can't be displayed");
});
