/*
 * Goes through the settings of a bound speaker and checks in its `view` that they arrived.
 * `openSpeaker` has to come first, because the pages opened after it carry no ID and act on the
 * current speaker. The first test reaches its pages through the menu, the others open theirs by
 * route with `openDirectly`. The speaker is taken offline in between, to see what the app still
 * shows and how it reports a failure.
 */
import { sounding, watchMedia } from "./media";
import { type Phone, button, expect, tapTo, test } from "./phone";
import { startWithSpeaker } from "./speaker";

const home = "pages/acoustic/acoustic";
const menu = "pages/index/audio/user-manual/user-manual";
const settings = "pages/index/audio/setting";

/** The main page makes the speaker the current one. */
async function openSpeaker(phone: Phone, user: string) {
  const { deviceId, view } = await startWithSpeaker(phone, { user });
  await phone.open(`/${home}?id=${deviceId}&name=Den`);
  return view;
}

async function openDirectly(phone: Phone, route: string) {
  await phone.open(`/${route}`);
  return phone.route(route);
}

test("a user picks a skin, and sets the Bluetooth name, language, time zone and brightness through the menu", async ({ phone }) => {
  const view = await openSpeaker(phone, "13800191001");
  await button(phone.route(home), "Select color").click();
  await phone.route(home).getByRole("radio", { name: "3/3" }).click();
  await expect(button(phone.route(home), "Select color").locator("img")).toHaveAttribute("src", "/static/new-ui8/24.png");
  await tapTo(phone, button(phone.route(home), "User Manual"), menu);

  // `visit("Brightness Settings", "bright-vol")` waits for
  // pages/index/audio/setting/bright-vol/bright-vol. The row is tapped in the menu, so the page
  // before has to be left with `systemBack` first.
  async function visit(row: string, route: string) {
    await tapTo(phone, button(phone.route(menu), row), `${settings}/${route}/${route}`);
    return phone.route(`${settings}/${route}/${route}`);
  }

  const bluetooth = await visit("Bluetooth Settings", "bluetooth-setting");
  await button(bluetooth, "Bluetooth Name").getByText("Tessary Q8").click();
  await bluetooth.getByRole("textbox").fill("Kitchen");
  await button(bluetooth, "Confirm").click();
  await expect(bluetooth.getByRole("dialog")).toBeHidden();
  await phone.systemBack();

  // With the speaker offline, the page can't rely on its answer, and the new name still has to be
  // shown.
  await phone.control({ speakerOffline: true });
  await visit("Bluetooth Settings", "bluetooth-setting");
  await expect(bluetooth.getByText("Kitchen")).toBeVisible();
  await phone.control({ speakerOffline: false });
  await phone.systemBack();

  const languageTime = await visit("Language & Time Zone", "language-time");
  await button(languageTime, "简体中文").click();
  await languageTime.getByRole("radio", { name: "English" }).click();
  await button(languageTime, /^Beijing/).click();
  await languageTime.getByRole("radio", { name: "Tokyo" }).click();
  // The order matters: Tokyo is picked while manual choice is still allowed. After the switch the
  // same button only gives a message, and Asia/Tokyo must remain on the speaker.
  await languageTime.getByRole("switch", { name: "Auto select time zone" }).click();
  await button(languageTime, /^Tokyo/).click();
  await expect(phone.toast()).toContainText("Manual selection is disabled");
  await phone.systemBack();

  const track = (await visit("Brightness Settings", "bright-vol")).getByRole("slider");
  await expect(track).toHaveAttribute("aria-valuenow", "80");
  // A click at a quarter of the track's width sets the value without a drag: 0.25 of 100 is the 25
  // expected below.
  await track.click({ position: { x: (await track.boundingBox())!.width / 4, y: 20 } });

  await expect.poll(view).toMatchObject({ bluetoothName: "Kitchen", language: "English", timezone: "Asia/Tokyo", brightness: 25 });
});

test("a user sets a password and hands over a Wi-Fi network, which fails while the speaker is offline", async ({ phone }) => {
  const view = await openSpeaker(phone, "13800191002");
  const security = await openDirectly(phone, `${settings}/account-security/account-security`);
  await security.getByLabel("Password Change").fill("open sesame");
  // The space at the end makes the two entries differ, so this also fails if the passwords are
  // trimmed before they are compared.
  await security.getByLabel("Confirm Password").fill("open sesame ");
  await button(security, "Confirm").click();
  await expect(phone.toast()).toContainText("Passwords do not match");
  await security.getByLabel("Confirm Password").fill("open sesame");
  await button(security, "Confirm").click();
  // The password takes effect only after a second question. The main page that follows shows that
  // it was accepted.
  await button(phone.page.getByRole("alertdialog"), "Confirm").click();
  await phone.shows(home);

  const wifi = await openDirectly(phone, `${settings}/wifi-setting/wifi-setting`);
  await button(wifi, /^Studio Upstairs/).click();
  await wifi.getByPlaceholder("Enter WiFi password").fill("up the stairs");
  await phone.control({ speakerOffline: true });
  await button(wifi, "Send to Device").click();
  await expect(phone.toast()).toHaveText("The speaker is offline");
  await phone.control({ speakerOffline: false });
  // Nothing is typed again, so the network and password must have survived the refusal.
  await button(wifi, "Send to Device").click();
  await expect(phone.toast()).toHaveText("Sent to device");

  expect(await view()).toMatchObject({ hasPassword: true, network: "Studio Upstairs" });
});

test("a user uploads audio to the speaker and listens to it", async ({ phone }) => {
  await watchMedia(phone);
  const view = await openSpeaker(phone, "13800191003");
  const upload = await openDirectly(phone, "pages/acoustic/module/audio-upload");
  // The wait must begin before the click that opens the chooser. Awaiting it right here would
  // block the test, as the click comes after it.
  const chooser = phone.page.waitForEvent("filechooser");
  await button(upload, /Choose File/).click();
  await (await chooser).setFiles("server/media/songs/before-the-rain-stops.mp3");
  await button(upload, "Start Upload").click();
  await button(upload, "Play/Pause").click();
  await expect.poll(() => sounding(phone)).toEqual(["audio"]);
  await button(upload, "Delete").click();
  await expect.poll(() => sounding(phone)).toEqual([]);

  // Delete ends the playback and clears the page, but the uploaded file is still expected on the
  // speaker.
  expect((await view()).audioFiles).toHaveLength(1);
});
