/*
 * Checks that what is chosen on the module pages reaches the speaker, and what the pages say when
 * it can't. `startWithSpeaker` binds a new speaker and gives its `view`, `visit` opens a page for
 * it, and the tests operate the controls and compare the view with the choices. Because choices
 * are sent while the test goes on, the view is mostly polled. The routes with an ID select the
 * speaker, and the audio pages then act on the one selected last.
 */
import type { Locator } from "@playwright/test";
import { type Phone, button, expect, test } from "./phone";
import { startWithSpeaker } from "./speaker";

/**
 * `exact` counts for strings only: "4" doesn't match a longer name that contains it, while
 * /^Campfire/ still accepts a name with more text behind it.
 */
const radio = (place: Locator, name: string | RegExp) => place.getByRole("radio", { name, exact: true });

/** Drags from the middle of a control to a place given in fractions of its width and height. */
async function dragTo({ page }: Phone, control: Locator, x: number, y: number) {
  // Hovering scrolls the control into view and puts the mouse on its middle. The box is measured
  // after that, since scrolling would make earlier coordinates wrong.
  await control.hover();
  const box = (await control.boundingBox())!;
  await page.mouse.down();
  // Fractions below 0 or above 1 end outside the control: with x = -0.2 and a width of 100 px, the
  // drag ends 20 px left of its edge. The steps give the page moves in between, as a finger would.
  await page.mouse.move(box.x + box.width * x, box.y + box.height * y, { steps: 4 });
  await page.mouse.up();
}

/** Closes what lies over the tabs, and opens a page for the speaker. */
async function visit(phone: Phone, route: string, deviceId: string) {
  await phone.switchTab("/pages/acoustic/index");
  await phone.open(`/${route}?id=${deviceId}`);
  return phone.route(route);
}

const routes = {
  whiteNoise: "pages/index/device/white-noise/white-noise",
  lyrics: "pages/index/device/lyrics-background/lyrics-background",
  sound: "pages/index/device/sound-effect/sound-effect",
  clock: "pages/acoustic/module/clock-style",
  carousel: "pages/acoustic/module/local-wallpaper",
};

test("white noise, lyrics, sound and clock reach the speaker and are shown again after a restart", async ({ phone }) => {
  // Triples the time limit, as this test goes through the pages twice.
  test.slow();
  const { deviceId, view } = await startWithSpeaker(phone, { user: "13800009101" });

  const noise = await visit(phone, routes.whiteNoise, deviceId);
  await radio(noise, /^Campfire/).click();
  await noise.getByRole("switch").click();
  await radio(noise, "Custom").click();
  // 500 is above the limit of 480, so it must be refused without changing what was typed. Only the
  // 50 that follows reaches the speaker.
  await noise.getByPlaceholder("Enter minutes").fill("500");
  await button(noise, "Cast to Screen").click();
  await expect(phone.toast()).toHaveText("Please enter a value between 1 and 480 minutes");
  await expect(noise.getByPlaceholder("Enter minutes")).toHaveValue("500");
  await noise.getByPlaceholder("Enter minutes").fill("50");
  await button(noise, "Cast to Screen").click();
  await expect(phone.toast()).toHaveText("Cast to screen successfully");
  // The success message has been awaited, so a single look is enough. The pages below are polled
  // instead.
  expect(await view()).toMatchObject({ screen: "whiteNoise", whiteNoise: { name: "Campfire", open: true, sleepTimer: 50 } });

  const lyrics = await visit(phone, routes.lyrics, deviceId);
  await radio(lyrics, "Serif").click();
  // A swipe that starts on Dusk and ends beyond its left edge. Aurora is expected as the
  // background afterwards.
  await dragTo(phone, button(lyrics, "Dusk"), -0.2, 0.5);
  await radio(lyrics, "Color Picker").click();
  // The drag ends beyond the top right corner of the shades. The expected #ff0000 shows that the
  // choice is held at the corner instead of being lost outside.
  await dragTo(phone, lyrics.locator(".shades"), 1.05, -0.05);
  await button(lyrics, "Confirm").click();
  await radio(lyrics, "Jazz").click();
  // The slider is vertical with its top at the maximum: 0.99 of the way down leaves about one
  // hundredth, hence the volume of 1.
  await dragTo(phone, lyrics.getByRole("slider", { name: "Volume" }), 0.5, 0.99);
  await expect
    .poll(view)
    .toMatchObject({ screen: "lyric", lyric: { name: "Aurora", font: "Serif", color: "#ff0000" }, soundEffect: "Jazz", volume: 1 });

  const clock = await visit(phone, routes.clock, deviceId);
  await radio(clock, "Ripple").click();
  await expect.poll(view).toMatchObject({ screen: "clock", clock: { name: "Ripple" } });

  // Without a restart, the noise, effect and volume could come from the store instead of the speaker.
  await phone.start({ user: "13800009101" });
  // The locators from before the restart can be used again, because they search the current page
  // each time.
  await visit(phone, routes.whiteNoise, deviceId);
  await expect(radio(noise, /^Campfire/)).toBeChecked();
  await expect(noise.getByPlaceholder("Enter minutes")).toHaveValue("50");
  await visit(phone, routes.lyrics, deviceId);
  await expect(button(lyrics, "Aurora")).toHaveAttribute("aria-current", "true");
  await expect(radio(lyrics, "Serif")).toBeChecked();
  await expect(radio(lyrics, "Color Picker")).toBeChecked();
  const sound = await visit(phone, routes.sound, deviceId);
  await expect(radio(sound, "Jazz")).toBeChecked();
  await expect(sound.getByRole("slider")).toHaveAttribute("aria-valuenow", "1");
  await visit(phone, routes.clock, deviceId);
  await expect(radio(clock, "Ripple")).toBeChecked();
});

test("an offline speaker's refusal is shown, no mask stays, and the choice works once it is back", async ({ phone }) => {
  const { deviceId, view } = await startWithSpeaker(phone, { user: "13800009102" });
  await phone.control({ speakerOffline: true });

  const sound = await visit(phone, routes.sound, deviceId);
  await sound.getByRole("switch").click();
  await expect(phone.toast()).toHaveText("The speaker is offline");

  const clock = await visit(phone, routes.clock, deviceId);
  // The radio shows Classic before the tap too. Only after the refusal has arrived does the check
  // prove that the choice was taken back.
  const refusal = phone.page.waitForResponse(/clock\/style/);
  await radio(clock, "Sunrise").click();
  await refusal;
  await expect(radio(clock, "Classic")).toBeChecked();

  await phone.control({ speakerOffline: false });
  // A mask left over the page would catch this click, and the test would time out here.
  await radio(clock, "Sunrise").click();
  await expect.poll(view).toMatchObject({ clock: { name: "Sunrise" } });
});

test("the pages of a speaker that belongs to another account say so", async ({ phone }) => {
  await phone.start({ user: "13800009104" });
  for (const route of [routes.whiteNoise, routes.lyrics, routes.clock, "pages/acoustic/module/frame-gallery", routes.carousel]) {
    await expect(await visit(phone, route, "Q8-3003")).toContainText("This speaker isn't bound to your account");
  }
});

test("the audio pages set floating lyrics, backgrounds, a sound effect and white noise", async ({ phone }) => {
  const { deviceId, view } = await startWithSpeaker(phone, { user: "13800009103" });
  // These pages act on the current speaker.
  await visit(phone, routes.clock, deviceId);
  // The name stands twice in the route: "white-noise" opens
  // pages/index/audio/white-noise/white-noise.
  const open = (name: string) => visit(phone, `pages/index/audio/${name}/${name}`, "");

  const lyrics = await open("lyrics-background");
  await lyrics.getByRole("switch").click();
  await radio(lyrics, "Script").click();
  await radio(lyrics, "4").click();
  // 200 is above the largest size. The message names 110, and 110 is also what the speaker is
  // expected to hold at the end.
  await lyrics.getByLabel("Custom").fill("200");
  await radio(lyrics, "#ffff00").click();
  await expect(phone.toast()).toHaveText("Font size cannot be more than 110");
  await lyrics.getByRole("tab", { name: "Lyric Background Settings" }).click();
  await button(lyrics, "Sail").click();
  await button(lyrics, "Confirm").click();
  await expect
    .poll(view)
    .toMatchObject({ lyric: { floats: true, font: "Script", effect: "4", fontSize: 110, color: "#ffff00", name: "Sail" } });

  const desktop = await open("theme-background");
  await button(desktop, "Dunes").click();
  await button(desktop, "Confirm").click();
  // The label and the file name differ, Dunes being wind.png. Only the end of the address is
  // compared, so its host doesn't matter.
  await expect.poll(view).toMatchObject({ screen: "desktop", desktop: { url: expect.stringContaining("wind.png") } });

  const sound = await open("sound-effect");
  await sound.getByRole("switch").click();
  // The speaker knows this effect by another name than the page shows, so the choice has to be
  // translated on its way.
  await radio(sound, /^Powerful Bass/).click();
  await expect.poll(view).toMatchObject({ soundEffect: "Heavy metal" });

  const noise = await open("white-noise");
  // While the switch is off, the tap brings only a message. The same tap is repeated once the
  // noise is on.
  await radio(noise, "Waves").click();
  await expect(phone.toast()).toHaveText("Enable white noise first");
  await noise.getByRole("switch").click();
  await radio(noise, "Waves").click();
  await expect.poll(view).toMatchObject({ whiteNoise: { open: true, name: "Waves" } });
  await noise.getByRole("switch").click();
  await expect.poll(view).toMatchObject({ whiteNoise: { open: false } });
});
