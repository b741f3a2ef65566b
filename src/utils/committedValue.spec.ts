/*
 * Sends two overlapping commands and answers them in either order, to check that the latest
 * accepted one wins.
 */
import { expect, test } from "vitest";
import { committedValue } from "./committedValue";

type Reply = [value: "B" | "C", ok: boolean];

test.each<[Reply, Reply, string]>([
  [["B", true], ["C", true], "C"],
  [["C", true], ["B", true], "C"],
  [["B", true], ["C", false], "B"],
  [["C", false], ["B", true], "B"],
  [["B", false], ["C", false], "A"],
])("A, then commands for B and C with the replies %j and %j, leaves %s", async (first, second, expected) => {
  const committed = committedValue("A");
  function send(value: string) {
    let answer!: (result: { ok: boolean }) => void;
    // The promise runs its callback at once, so answer is set before send returns.
    const done = committed.track(value, new Promise<{ ok: boolean }>((resolve) => (answer = resolve)));
    return { answer, done };
  }
  // B is sent before C in every case; only the order of the replies varies.
  const commands = { B: send("B"), C: send("C") };
  expect(committed.get()).toBe("C");

  for (const [value, ok] of [first, second]) {
    commands[value].answer({ ok });
    // Waits until this reply is recorded before the next one is given.
    await commands[value].done;
  }
  expect(committed.get()).toBe(expected);
});
