/*
 * Sends pictures as base64 in one user's name and checks both outcomes: a finished JPEG, or an
 * answer with code 500 and a reason. The black picture is made once and serves as the valid input
 * of both tests.
 */
import sharp from "sharp";
import { expect, test } from "vitest";
import { ApiClient } from "../testing";

const user = await ApiClient.forUser("13900220003");
const black = await sharp({ create: { width: 400, height: 300, channels: 3, background: "#000" } })
  .png()
  .toBuffer();
const translate = (file: Buffer, target = "en") =>
  user.call("POST /audio/image-translate", { imageBase64: file.toString("base64"), target });

test("the picture comes back as a JPEG of its size, with a caption", async () => {
  const translated = sharp(Buffer.from((await translate(black)).imageBase64, "base64"));
  expect(await translated.metadata()).toMatchObject({ format: "jpeg", width: 400, height: 300 });
  // Nothing in the black input is above 0, so a value over 200 can only come from the caption's
  // pale box, while the 0 shows that black remains around it.
  expect((await translated.stats()).channels[0]).toMatchObject({ min: 0, max: expect.toSatisfy((max: number) => max > 200) });
});

// The oversized file begins with a whole PNG, so it is refused for its length and not for its
// format.
test.each([
  ["a text", Buffer.from("hello"), "en", "can't be read"],
  ["an SVG", Buffer.from('<svg xmlns="http://www.w3.org/2000/svg" width="9" height="9"/>'), "en", "can't be read"],
  ["a picture of over 10 MB", Buffer.concat([black, Buffer.alloc(10 * 1024 ** 2)]), "en", "larger"],
  ["another language", black, "fr", "language"],
])("%s is refused", async (_, file, target, reason) => {
  expect(await translate(file, target)).toEqual({ code: 500, msg: expect.stringContaining(reason) });
});
