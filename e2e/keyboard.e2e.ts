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
  await expect(phone.page.getByRole("button", { name: "北京市" }).first()).toBeFocused();
  await press(phone, "ArrowDown", "ArrowDown", "ArrowRight", "ArrowDown", "Enter");
  await expect(field).toContainText("河北省唐山市路南区");
  await expect(field).toBeFocused();
  await expect(field).toHaveCSS("outline-style", "solid");
});

test("a slider moves by keys, and the focus is where it was after going back", async ({ phone }) => {
  await phone.start({ user: "13919360003" });
  await phone.open("/pages/adjust-page/adjust-page");
  const screen = phone.route("pages/adjust-page/adjust-page");
  await button(screen, "Add Custom").press("Enter");
  await button(screen, "Confirm").press("Enter");
  const band = screen.getByRole("slider", { name: "62", exact: true });
  await expect(band).toBeEnabled();
  await band.focus();
  await press(phone, "ArrowUp", "ArrowUp", "ArrowDown");
  await expect(band).toHaveAttribute("aria-valuetext", "+0.5 dB");
  await phone.open("/pages/about/about");
  await phone.shows("pages/about/about");
  await press(phone, "Escape");
  await expect(band).toBeFocused();

  await button(screen, /^Custom 1/).press("Shift+Enter");
  await expect(button(screen, "Delete Preset")).toBeVisible();
});
