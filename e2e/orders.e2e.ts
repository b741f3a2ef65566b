/*
 * Takes addresses, orders, payments and reviews through the app, against a server that keeps its
 * records between tests. startAsBuyer and placeOrder prepare a state through server requests, in
 * that order, since an order needs a stored address; the tests then act on the pages. Tests that
 * log in use phone numbers of their own, because the counts they expect hold only for users
 * without older records. Where pages alone can't bring a state about, the tests move the browser's
 * clock, replace answers or act for the shop.
 */
import type { Page } from "@playwright/test";
import { type Phone, button, expect, inPager, tapTo, test } from "./phone";

const book = "pages/index/address-delivery/address-delivery";
const list = "pages/personal-info/my-order/my-order";
const detail = "pages/personal-info/my-order/order-detail";
const review = "pages/personal-info/my-order/product-review";
const comments = "pages/shop/product-comment";

/**
 * Lists of other tabs are inert and left out. Tests pick rows by position, so the order matters:
 * the newest order comes first.
 */
const rowsOf = (phone: Phone) => phone.route(list).locator(".order-list:not([inert]) .order-item");
const title = (phone: Phone) => phone.route(detail).getByRole("heading", { level: 1 });
/**
 * Asks the server itself, so the result doesn't depend on what a page shows or has kept.
 */
const orderOf = async (phone: Phone, orderId: number) => (await phone.ask(`/product/order/${orderId}`)).data;
/**
 * Acts for the shop, without the buyer's authorization and without the app hearing of it.
 */
const shopKeeper = (phone: Phone, path: string) => phone.page.request.post(`${phone.address}/stand-in/shop/orders/${path}`);

/** Starts as a new user with an address in First Street and one in Second Street. */
async function startAsBuyer(phone: Phone, user: string) {
  await phone.start({ user });
  for (const street of ["First Street", "Second Street"]) {
    await phone.post("/address/insertAdd", {
      recipientName: "Anna",
      phone: user,
      province: "北京市",
      city: "北京市",
      district: "东城区",
      street,
    });
  }
}

/** An unpaid order to First Street, with one piece of each product. */
async function placeOrder(phone: Phone, ...productIds: number[]): Promise<number> {
  // Takes the first SKU of each product; Promise.all keeps the order of the given ids.
  const skus = await Promise.all(productIds.map(async (id) => (await phone.ask(`/product/sku/spu/${id}`)).data[0].sku));
  // Prices are summed in whole cents, because fractions drift: 0.1 + 0.2 gives
  // 0.30000000000000004, while 10 + 20 cents divided by 100 gives 0.3.
  const amount = skus.reduce((cents, { price }) => cents + Math.round(price * 100), 0) / 100;
  const addresses: { addId: number; street: string }[] = (await phone.ask("/address/list")).data;
  // Needs a user who is logged in, whose id is stored as JSON text, and an address in First
  // Street; without that address the lookup throws.
  const { data } = await phone.post("/product/order", {
    userId: JSON.parse((await phone.storedUser())!),
    addressId: addresses.find(({ street }) => street === "First Street")!.addId,
    payType: 2,
    totalAmount: amount,
    payAmount: amount,
    orderItems: skus.map(({ id }) => ({ productSkuId: id, productQuantity: 1 })),
  });
  return data.orderId;
}

/**
 * The wait for the file chooser begins before the click that opens it, or the event could be
 * missed. Relative file paths count from the working directory.
 */
async function upload(page: Page, name: string, files: string[]) {
  const chooser = page.waitForEvent("filechooser");
  await page.getByRole("button", { name }).click();
  await (await chooser).setFiles(files);
}

test("addresses are added, made the default, copied, edited and deleted, all but the last", async ({ phone, page }) => {
  await phone.start({ user: "13800001711" });
  await phone.open(`/${book}`);
  const form = page.locator(".edit-address");
  const cards = page.locator(".address-card");

  // Every address is first turned down for the phone number 123 and then corrected. Without a
  // region the picker's preselected one is confirmed, which gives Anna 北京市东城区.
  async function add(name: string, ...region: string[]) {
    await page.getByRole("button", { name: "Add Address" }).click();
    await form.getByLabel("Recipient").fill(name);
    await form.getByLabel("Street Address").fill(`${name} Street`);
    await form.getByLabel("Phone Number").fill("123");
    await button(form, "Confirmation").click();
    await expect(phone.toast()).toHaveText("Enter a valid phone number");
    await form.getByLabel("Phone Number").fill("13900000000");
    await form.getByRole("button", { name: "Tap to select" }).click();
    // Each place belongs to the column of its index: 河北省 to 0, 唐山市 to 1, 路北区 to 2. They are tapped
    // in turn, because a place can be tapped only once its column offers it.
    for (const [column, place] of region.entries()) await form.locator(".van-picker-column").nth(column).getByText(place).click();
    // Confirm belongs to the region picker and Confirmation to the form; button() matches whole
    // names, so the two aren't confused.
    await button(form, "Confirm").click();
    await button(form, "Confirmation").click();
    await expect(form).toBeHidden();
  }
  await add("Anna");
  await add("Ben", "河北省", "唐山市", "路北区");
  const [anna, ben] = [cards.filter({ hasText: "Anna" }), cards.filter({ hasText: "Ben" })];
  await expect(anna.getByRole("paragraph")).toHaveText("北京市东城区Anna Street");

  await ben.getByRole("radio").click();
  await expect(ben.getByRole("radio")).toBeChecked();
  await button(ben, "Copy").click();
  // Name, phone number and place are separated by spaces, while region and street run together.
  await expect.poll(() => page.evaluate(() => globalThis.phone.state.clipboard)).toBe("Ben 13900000000 河北省唐山市路北区Ben Street");

  await button(anna, "Edit").click();
  await form.getByLabel("Street Address").fill("New Street");
  // Ben's address is the default at this point, so switching Anna's on has to take that from his.
  await form.getByRole("switch").click();
  await button(form, "Confirmation").click();
  await expect(anna).toContainText("New Street");
  await expect(anna.getByRole("radio")).toBeChecked();
  await expect(ben.getByRole("radio")).not.toBeChecked();

  await button(anna, "Delete").click();
  await expect(cards).toHaveCount(1);
  // Repeating the tap does no harm, since the last address is refused each time; the loop ends
  // once the refusal's toast is seen.
  await expect(async () => {
    await button(ben, "Delete").click();
    await expect(phone.toast()).toHaveText("Keep at least one address", { timeout: 300 });
  }).toPass();
  // Deleting the default address doesn't pass the role on: Ben's stays at 0.
  expect((await phone.ask("/address/list")).data).toMatchObject([{ recipientName: "Ben", isDefault: 0 }]);
});

test("an order is paid from the list, shipped, received and reviewed, and somebody replies", async ({ phone, page }) => {
  // Triples the time limit, as payment, uploads, a video and a second user all come in one test.
  test.slow();
  await startAsBuyer(phone, "13800001712");
  const orderId = await placeOrder(phone, 12, 11);
  await phone.open(`/${list}`);
  await button(rowsOf(phone), "Pay Now").click(inPager);
  // The payment sheet belongs to the phone's system and not to the page, hence #system. Paying
  // from the list then leads to the order's own page.
  await button(page.locator("#system"), "Pay").click();
  await expect(title(phone)).toHaveText("Awaiting Shipment");

  // Only the server knows of the shipping, so the list must be up to date after Back, or it would
  // have no Confirm Receipt button.
  await shopKeeper(phone, `${orderId}/ship`);
  await phone.systemBack();
  await button(rowsOf(phone), "Confirm Receipt").click(inPager);
  await button(page.getByRole("alertdialog"), "Confirm").click();
  await tapTo(phone, button(rowsOf(phone), "Review"), review, inPager);

  // The permissions are set beforehand, so that no system question interrupts the uploads.
  await page.evaluate(() =>
    Object.assign(
      globalThis.phone.state.permissions,
      Object.fromEntries(["CAMERA", "READ_MEDIA_IMAGES", "READ_MEDIA_VIDEO"].map((name) => [`android.permission.${name}`, 1])),
    ),
  );
  await upload(page, "Add Photo", ["public/static/logo1.png", "public/static/logo4.png"]);
  await upload(page, "Add Video", ["server/media/videos/rain-window.mp4"]);
  // Two pictures and one video make three finished tiles; the review is sent only after all are
  // uploaded.
  await expect(page.locator(".tile.success")).toHaveCount(3);
  await page.getByRole("radio", { name: "4 / 5" }).click();
  await phone.route(review).getByRole("textbox").fill("Lovely sound");
  // This box hides the author's name, which the second user sees as Anonymous below.
  await page.getByRole("checkbox").click();
  await page.getByRole("button", { name: "Submit Review" }).click();
  await expect(rowsOf(phone)).toContainText("Reviewed");
  // One review counts for both products of the order: it is read here for 11 and opened further
  // down for 12.
  expect((await phone.ask("/product/comment/spu/11")).data.latestComments[0].content).toBe("Lovely sound");

  await phone.logIn("13800001713");
  await phone.open("/pages/shop/detail?id=12");
  await tapTo(phone, page.getByText("Lovely sound"), comments);
  const card = page.locator(".review-card");
  await expect(card).toContainText("Anonymous");
  await expect(card.getByRole("img", { name: "4 / 5" })).toBeVisible();
  await expect(button(card, "Picture")).toHaveCount(2);
  await button(card, "Play").click();
  // A time above zero shows that the video really plays and that more than its preview has opened.
  await expect.poll(() => page.locator(".video-preview video").evaluate((video: HTMLVideoElement) => video.currentTime)).toBeGreaterThan(0);
  await phone.systemBack();

  await button(card, /^Comments/).click();
  const sheet = phone.route(comments).getByRole("dialog", { name: "All Replies" });
  await expect(button(sheet, "Send")).toBeDisabled();
  await sheet.getByRole("textbox").fill("Is it heavy?");
  await button(sheet, "Send").click();
  await button(sheet, "Reply").click();
  await sheet.getByRole("textbox").fill("And loud?");
  await page.waitForTimeout(500);
  await button(sheet, "Send").click();
  // The first message answers the review and shows just its words. The second answers that
  // message, so it names the person it replies to.
  await expect(sheet.locator(".words")).toHaveText(["Is it heavy?", /^\s*Reply .+：And loud\?/]);
  // The button is found by its accessible name, but its visible text is the count alone, which
  // includes the nested reply.
  await expect(button(card, /^Comments/)).toHaveText("2");
});

test("an address choice changes only the order that it was made for", async ({ phone }) => {
  await startAsBuyer(phone, "13800001714");
  // The array's elements are awaited from left to right, so the first order really is the older
  // one.
  const [older, newer] = [await placeOrder(phone, 7), await placeOrder(phone, 8)];
  const streets = async () => [(await orderOf(phone, older)).street, (await orderOf(phone, newer)).street];
  const choose = (street: string) => phone.route(book).getByText(street).click();
  await phone.open(`/${list}`);

  // Both orders start in First Street, and each choice has to reach the order whose row was
  // tapped.
  for (const row of [0, 1]) {
    await tapTo(phone, button(rowsOf(phone).nth(row), "Change Address"), book, inPager);
    await choose("Second Street");
  }
  await expect.poll(streets).toEqual(["Second Street", "Second Street"]);

  // The last row is the older order, and its address page is left without a choice. The next
  // choice is made for the newer order and must not land on the older one, which stays in Second
  // Street.
  await tapTo(phone, button(rowsOf(phone).last(), "Change Address"), book, inPager);
  await phone.systemBack();
  await tapTo(phone, rowsOf(phone).first().getByRole("heading"), detail, inPager);
  await tapTo(phone, button(phone.route(detail), "Edit"), book);
  await choose("First Street");
  await expect(phone.route(detail)).toContainText("First Street");
  expect(await streets()).toEqual(["Second Street", "First Street"]);
});

test("a double tap on the form's button doesn't choose an address for the order", async ({ phone, page }) => {
  await startAsBuyer(phone, "13800001717");
  await phone.open(`/${detail}?orderId=${await placeOrder(phone, 7)}`);
  await tapTo(phone, button(phone.route(detail), "Edit"), book);
  await button(page.locator(".address-card").first(), "Edit").click();
  // Plays the second tap of a double tap at the earliest moment: as soon as the sheet turns inert,
  // the address button beneath it is clicked. The observer is set up before the save, or it could
  // miss the change. Naming attributeFilter is enough to watch attributes.
  await button(page.locator(".edit-address"), "Confirmation").evaluate((save: HTMLElement) => {
    const below = save.closest("[data-route]")!.querySelector<HTMLElement>(".confirm")!;
    new MutationObserver(() => below.click()).observe(save.closest(".bottom-sheet")!, { attributeFilter: ["inert"] });
    save.click();
  });
  await expect(page.locator(".edit-address")).toBeHidden();
  // A chosen address would have led back to the order, so the address book must still be in front.
  await phone.shows(book);
});

test("an order that runs out after the phone has closed the app under its payment sheet waits for the money", async ({ phone, page }) => {
  await startAsBuyer(phone, "13800001718");
  const orderId = await placeOrder(phone, 7);
  // Installed before the order's page opens, so its countdown runs on this clock. Time goes on
  // normally until fastForward jumps.
  await page.clock.install();
  await phone.open(`/${detail}?orderId=${orderId}`);
  const opened = page.waitForResponse("**/outside/payments/*");
  await phone.route(detail).getByRole("button", { name: "Pay Now" }).click();
  // The address of the opened payment is kept, because the sheet is gone after the reload and the
  // money is sent there later.
  const payment = (await opened).url();
  await page.reload();
  await phone.shows("pages/pure_music/pure_music");
  await phone.open(`/${detail}?orderId=${orderId}`);
  await expect(page.getByRole("timer")).toBeVisible();
  const asked = page.waitForResponse("**/pay/wx/status/*");
  // The jump passes the quarter of an hour that the countdown allows, in the browser only; the
  // server's time stays. The page then asks for the payment's status, and the order stays unpaid
  // instead of closing.
  await page.clock.fastForward("15:01");
  await asked;
  await expect(page.getByRole("timer")).toBeHidden();
  await expect(title(phone)).toHaveText("Awaiting Payment");
  expect((await page.request.post(payment)).ok()).toBe(true);
  // Going to the back and to the front again makes the page take up the payment that has arrived
  // meanwhile.
  await phone.moveApp(false);
  await phone.moveApp(true);
  await expect(title(phone)).toHaveText("Awaiting Shipment");
});

test("an order that another phone has cancelled under its payment sheet takes no money", async ({ phone, page }) => {
  // The refused payment logs an error with this number, and an undeclared error would fail the
  // test at its end.
  phone.expectError(/409/);
  await startAsBuyer(phone, "13800001720");
  const orderId = await placeOrder(phone, 7);
  await phone.open(`/${detail}?orderId=${orderId}`);
  await phone.route(detail).getByRole("button", { name: "Pay Now" }).click();
  const pay = button(page.locator("#system"), "Pay");
  // The sheet has to be open before the order is cancelled, or the payment would never meet a
  // cancelled order.
  await pay.waitFor();
  const authorization = await page.evaluate(() => JSON.parse(localStorage.getItem("app:userInfo")!));
  // The request bypasses the app but carries the same user's login, so the open page doesn't learn
  // of the cancelling.
  await page.request.put(`${phone.address}/prod-api/product/order/cancel/${orderId}`, { headers: { authorization } });
  await pay.click();
  await expect(phone.toast()).toHaveText("Payment failed");
  await expect(title(phone)).toHaveText("Order Closed");
  expect((await orderOf(phone, orderId)).payNo).toBeUndefined();
});

test("a payment that arrived shows, although asking for it failed", async ({ phone, page }) => {
  await startAsBuyer(phone, "13800001719");
  await phone.open(`/${detail}?orderId=${await placeOrder(phone, 7)}`);
  // Every question about the status fails while the payment itself goes through, so the page has
  // to learn of it in another way.
  await page.route("**/pay/wx/status/*", (route) => route.fulfill({ json: { code: 500, msg: "Busy" } }));
  await phone.route(detail).getByRole("button", { name: "Pay Now" }).click();
  await button(page.locator("#system"), "Pay").click();
  await expect(title(phone)).toHaveText("Awaiting Shipment");
});

test("one order runs out on its page, and another is cancelled from the list", async ({ phone, page }) => {
  await startAsBuyer(phone, "13800001715");
  const [waiting, expiring] = [await placeOrder(phone, 7), await placeOrder(phone, 8)];
  const cancels: string[] = [];
  // Collects the ids at the end of the cancel addresses in the order they are sent:
  // /order/cancel/41 gives "41".
  page.on("request", (request) => {
    if (request.url().includes("/order/cancel/")) cancels.push(request.url().split("/").at(-1)!);
  });

  await page.clock.install();
  await phone.open(`/${detail}?orderId=${expiring}`);
  await expect(page.getByRole("timer")).toHaveText(/Time left 00:1[45]:\d\d/);
  // When the time is up, the page itself sends the cancel, which becomes the first entry in
  // cancels.
  await page.clock.fastForward("15:01");
  await expect(title(phone)).toHaveText("Order Closed");
  await expect(button(phone.route(detail), "Pay Now")).toHaveCount(0);

  // The server's clock counts, which hasn't moved.
  await page.route("**/my-orders*", async (route) => {
    // The real answer is passed on with just the deadlines changed, so the list sees an overdue
    // order that the server still holds as unpaid.
    const { rows, ...reply } = await (await route.fetch()).json();
    const overdue = rows.map((order: object) => ({ ...order, paymentDeadline: "2026-01-01 00:00:00" }));
    await route.fulfill({ json: { ...reply, rows: overdue } });
  });
  await phone.open(`/${list}`);
  await page.getByRole("tab", { name: "To Pay" }).click();
  await expect(rowsOf(phone)).toHaveCount(1);
  // An overdue order can't be paid any more, but it stays in the tab and can be cancelled through
  // its menu.
  await expect(button(rowsOf(phone), "Pay Now")).toHaveCount(0);
  await button(rowsOf(phone), "More").click(inPager);
  await page.getByRole("menuitem", { name: "Cancel Order" }).click();
  await button(page.getByRole("alertdialog"), "Confirm").click();
  await expect(rowsOf(phone)).toHaveCount(0);
  expect(cancels).toEqual([String(expiring), String(waiting)]);
});

test("the order list loads more at its end and follows a swipe", async ({ phone, page }) => {
  await startAsBuyer(phone, "13800001716");
  // Twelve orders fill one page of ten and leave two for the second.
  for (let count = 0; count < 12; count += 1) await placeOrder(phone, 9);
  await phone.open(`/${list}`);
  await expect(rowsOf(phone)).toHaveCount(10);
  await phone.route(list).locator(".load-more").scrollIntoViewIfNeeded();
  await expect(rowsOf(phone)).toHaveCount(12);

  // Scrolling the pager by its own width stands for a swipe to the next tab.
  await phone
    .route(list)
    .locator(".pages")
    .evaluate((pages) => pages.scrollBy({ left: pages.clientWidth }));
  await expect(page.getByRole("tab", { selected: true })).toHaveText("To Pay");
  // The new tab loads its own first page, so ten of the twelve unpaid orders show.
  await expect(rowsOf(phone)).toHaveCount(10);
});

test("a visitor pages through reviews and their categories, and must log in to reply", async ({ phone, page }) => {
  await phone.start();
  await phone.open(`/${comments}?spuId=1`);
  const cards = page.locator(".review-card");
  await expect(cards).toHaveCount(10);
  await phone.route(comments).locator(".load-more").scrollIntoViewIfNeeded();
  await expect(cards).toHaveCount(20);
  // The number in the name is the category's count. It rests on the server's records for product
  // 1, so a test that adds a review there would upset it.
  await page.getByRole("tab", { name: "Neutral (6)" }).click();
  await expect(cards).toHaveCount(6);

  await button(cards.first(), /^Comments/).click();
  // Without a login the replies can be read and a text typed; only Send asks for one.
  await phone.route(comments).getByRole("textbox").fill("Why?");
  await button(phone.route(comments), "Send").click();
  await phone.shows("pages/front/login");
});

test("a reply to a review comes into view below long ones that haven't been seen yet", async ({ phone }) => {
  await phone.start({ user: "13800001739" });
  // Relies on product 2 having a review on the server already.
  const [{ commentId }] = (await phone.ask("/product/comment/spu/2")).data.latestComments;
  const older = {
    spuId: 2,
    rootId: commentId,
    parentCommentId: commentId,
    content: "They sit well. ".repeat(15),
    isAnonymous: false,
    level: 1,
  };
  // Fifteen long replies push the end of the list far out of the sheet, so the new one is in view
  // only if the sheet scrolls down to it.
  for (let count = 0; count < 15; count += 1) await phone.post("/product/comment/reply", older);
  await phone.open(`/${comments}?spuId=2`);
  await phone
    .route(comments)
    .locator(".review-card")
    .first()
    .getByRole("button", { name: /^Comments/ })
    .click();
  const sheet = phone.route(comments).getByRole("dialog", { name: "All Replies" });
  await sheet.getByRole("textbox").fill("And after a year?");
  await button(sheet, "Send").click();
  await expect(sheet.getByText("And after a year?")).toBeInViewport();
});
