/*
 * Plays a double tap, a key press and a new tap against two `useSending` forms and lists which of
 * the sends get through.
 */
import { expect, test } from "vitest";
import { useSending } from "./useSending";

/** `count`: the browser's own count of a mouse's clicks. */
const press = (count: number) => document.body.dispatchEvent(new MouseEvent("mousedown", { detail: count, bubbles: true }));

test("a double tap sends once, though its first half has been answered; the next tap and the Enter key send again", async () => {
  const { send } = useSending();
  const other = useSending();
  const sent: string[] = [];
  const sendAs = (name: string, by = send) => by(async () => sent.push(name));

  press(1);
  await sendAs("first half");
  press(2);
  // The first send has ended and set no pause, so only `hasDoubleTapBegun` can refuse this one.
  await sendAs("second half");
  await sendAs("another form", other.send);
  document.body.dispatchEvent(new KeyboardEvent("keydown", { key: "Enter", bubbles: true }));
  await sendAs("Enter");
  press(1);
  await sendAs("next tap");
  expect(sent).toEqual(["first half", "another form", "Enter", "next tap"]);
});
