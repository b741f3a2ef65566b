/*
 * Covers the settings pages of three headset families: keys, voices, codec, story, manual and
 * reset. Each test connects first, walks from the control page into a settings page and back, and
 * ends by checking the simulated device with `holds`, since a page can show a choice that the
 * device never took. Pages are named by their path below the headset folder, and `route` completes
 * it wherever a page is looked up or awaited.
 */
import { changeDevice, holds } from "./devices";
import { connectMossane } from "./headset";
import { type Phone, answerPermission, button, expect, tapTo, test } from "./phone";

const route = (page: string) => `pages/vornel/bluetooth-headset/${page}`;
const screen = (phone: Phone, page: string) => phone.route(route(page));
/**
 * Both pages are given in the short form. It covers one step between two pages, so longer ways are
 * chains of these calls.
 */
const follow = (phone: Phone, from: string, name: string | RegExp, to: string) =>
  tapTo(phone, button(screen(phone, from), name), route(to));
const choose = (phone: Phone, page: string, name: string) => screen(phone, page).getByRole("radio", { name }).click();

test("a Fulmix takes a key, a voice and a codec, tells its story and is reset", async ({ phone, page }) => {
  const [pairing, control, keys, picker, voices, story, basics] = [
    "pendrel-fulmix/bluetooth",
    "pendrel-fulmix/control",
    "pendrel-fulmix/key-setting",
    "pendrel-fulmix/key-custom-list",
    "pendrel-fulmix/language-settings",
    "pendrel-fulmix/product-story",
    "pendrel-fulmix/basic-settings",
  ];
  await phone.start();
  await phone.open(`/${route(pairing)}`);
  await answerPermission(phone, "Allow");
  await follow(phone, pairing, "Done", control);
  await choose(phone, control, "LDAC Mode");

  await follow(phone, control, /Touch Controls/, keys);
  // The key list depends on the mode and the earphone: "Press and Hold" is missing until Custom is
  // chosen, and "Four Tap" stays missing for the right earphone.
  await expect(screen(phone, keys)).not.toContainText("Press and Hold");
  await choose(phone, keys, "Custom");
  await choose(phone, keys, "Right Earphone");
  await expect(button(screen(phone, keys), /Press and Hold/)).toBeVisible();
  await expect(screen(phone, keys)).not.toContainText("Four Tap");
  await follow(phone, keys, /Double Tap/, picker);
  // One choice already closes the picker. The second press of the double click must not close the
  // key page as well, which the next line checks.
  await screen(phone, picker).getByRole("radio", { name: "Volume Up" }).dblclick();
  await phone.shows(route(keys));
  await expect(button(screen(phone, keys), /Double Tap/)).toContainText("Volume Up");
  await phone.systemBack();

  await follow(phone, control, /Voice Settings/, voices);
  await choose(phone, voices, "English Female Voice");
  await button(screen(phone, voices), "Apply").click();
  await phone.shows(route(control));
  // Gathers the choices made above: the LDAC codec, the custom key mode, the voice and the right
  // earphone's keys with Volume Up for the double tap.
  await holds(phone, "pendrelFulmix", { codecs: 1, keyMode: 1, language: 1, customKeys: { right: [1, 2, 2, 8, 4] } });

  await follow(phone, control, /^Story/, story);
  await expect(screen(phone, story)).toContainText("A Sky Finished by Hand");
  await phone.systemBack();
  await follow(phone, control, /Basic Settings/, basics);
  await button(screen(phone, basics), "Restore Factory Settings").click();
  await page.getByRole("button", { name: "Confirm" }).click();
  // Both values were 1 before the reset, so 0 shows that the device itself was changed.
  await holds(phone, "pendrelFulmix", { keyMode: 0, language: 0 });
});

test("a Mossane's refused voice keeps its page, and its manual opens at the second try", async ({ phone }) => {
  const [control, voices, manual] = ["mossane/control", "mossane/language-settings", "mossane/manual"];
  await phone.start();
  await connectMossane(phone);
  await follow(phone, control, /^Manual/, manual);
  // The first manual request is answered with text that can't be drawn as an image, which brings
  // up Retry. With `times: 1` the second request goes through as usual.
  await phone.page.route("**/manuals/*", (request) => request.fulfill({ body: "no picture" }), { times: 1 });
  await button(screen(phone, manual), "3.User Operation Guide").click();
  await button(screen(phone, manual), "Retry").click();
  await expect(screen(phone, manual).locator("img")).toBeVisible();
  await phone.systemBack();

  await follow(phone, control, /Voice Settings/, voices);
  // The next command uses the refusal up, so it is set just before the choice and Apply. Set
  // earlier, it could hit another command.
  await changeDevice(phone, "mossane", { refusesNextCommand: true });
  await choose(phone, voices, "English Male Voice");
  await button(screen(phone, voices), "Apply").click();
  await expect(screen(phone, voices).getByRole("dialog")).toContainText("No Device Connected");
  // Back closes just the sheet. The voice stays selected on the page for another try, while the
  // headset keeps language 0.
  await phone.systemBack();
  await expect(screen(phone, voices).getByRole("radio", { name: "English Male Voice" })).toBeChecked();
  await holds(phone, "mossane", { language: 0 });
});

test("a Tiravo pairs beside a Mossane, and each keeps its own settings", async ({ phone }) => {
  // The Tiravo uses the key picker from the Mossane folder, so this test also covers that the
  // shared page writes to the right device.
  const [control, keys, picker] = ["tiravo/control", "tiravo/key-setting", "mossane/key-custom-list"];
  await phone.start();
  await connectMossane(phone);
  // Sets the mode in the device before the connection, to the value that Custom gives on the
  // Fulmix, so Single Tap can be opened without choosing a mode first.
  await phone.page.evaluate(async () => void ((await globalThis.phone.devices()).tiravo.settings.keyMode = 1));
  await phone.open(`/${route(control)}`);
  const sheet = screen(phone, control).getByRole("dialog");
  await button(sheet, "Pairing").click();
  await expect(sheet).toContainText(/64%.*71%/);
  await button(sheet, "Done").click();
  await choose(phone, control, "Transparency");
  await button(screen(phone, control), "Find the device").click();

  await phone.open(`/${route(keys)}`);
  await follow(phone, keys, /Single Tap/, picker);
  await choose(phone, picker, "No effect");
  // "No effect" for the single tap turns the first entry into 0. The Mossane, connected all the
  // while, must still have 1 there and no ring counted.
  await holds(phone, "tiravo", { transparency: 1, timesRung: 1, customKeys: { left: [0, 6, 3, 8, 7] } });
  await holds(phone, "mossane", { transparency: 0, timesRung: 0, customKeys: { left: [1, 6, 3, 8, 7] } });
});

test("on iOS a Tiravo connects from its search list", async ({ phone }) => {
  await phone.start({ platform: "ios" });
  await phone.open(`/${route("tiravo/control")}`);
  await answerPermission(phone, "Allow");
  await button(screen(phone, "tiravo/control"), /Vornel Tiravo/).click();
  // Given an array, the check accepts several matching dialogs as long as one holds the text. A
  // plain string would fail on more than one match.
  await expect(screen(phone, "tiravo/control").getByRole("dialog")).toContainText(["Pairing successful"]);
});
