/*
 * Checks which move `closeLoginPage` makes for a given page stack. The mocked page functions
 * record their calls as text, so each row gives the stack from the lowest page up, the `pageUrl`
 * argument and the expected moves.
 */
import { expect, test, vi } from "vitest";
import * as pages from "@/kit/pages";
import { closeLoginPage } from "./newSession";

vi.mock("@/kit/pages", () => ({ currentPages: vi.fn(), closePages: vi.fn(), switchTab: vi.fn() }));

const login = "pages/front/login";
const home = "pages/pure_music/pure_music";

// In the second row the login page has index 1 in a stack of 3, so 3 - 1 = 2 pages close.
test.each([
  ["the page below is back", [home, "song", login], "", ["close 1"]],
  ["what was opened from it closes too", [home, login, "agreement"], "", ["close 2"]],
  ["alone it gives way to the landing tab", [login], "", [`tab /${home}`]],
  ["the mine tab gets its user", [home, login], "mine", ["tab /pages/personal-info/personal-info"]],
  ["nothing moves when the user has left it", [home, "song"], "mine", []],
])("%s", async (_, stack, pageUrl, moves) => {
  const made: string[] = [];
  vi.mocked(pages.currentPages).mockReturnValue(stack.map((route) => ({ route, query: {} })));
  vi.mocked(pages.closePages).mockImplementation(async (count) => void made.push(`close ${count}`));
  vi.mocked(pages.switchTab).mockImplementation(async (url) => void made.push(`tab ${url}`));
  await closeLoginPage(pageUrl);
  expect(made).toEqual(moves);
});
