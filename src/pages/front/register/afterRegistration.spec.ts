/*
 * Runs `leaveAfterRegistration` through its ways out and compares the check-in and the navigation,
 * in order. The mocks write to `steps`, and `activities` sets what the activity list answers, with
 * undefined for a refused request. `closeLoginPage` isn't mocked, but it moves through the same
 * mocked page functions, so its steps are recorded too.
 */
import { beforeEach, expect, test, vi } from "vitest";
import * as pages from "@/kit/pages";
import * as operations from "@/request/activities";
import { leaveAfterRegistration } from "./afterRegistration";

vi.mock("@/kit/pages", () => ({ closePages: vi.fn(), currentPages: vi.fn(), replacePage: vi.fn(), switchTab: vi.fn() }));
vi.mock("@/request/activities", () => ({ getActivityList: vi.fn(), getVenueCode: vi.fn() }));

const home = "pages/pure_music/pure_music";
const lottery = "pages/activity/lottery-code";
const login = "pages/front/login";
const register = "pages/front/register";

let activities: { activityId: number }[] | undefined;
let steps: string[];

beforeEach(() => {
  activities = [{ activityId: 7 }];
  steps = [];
  // The way back to the event passes no count, and the default records it as `close 1`.
  vi.mocked(pages.closePages).mockImplementation(async (count = 1) => void steps.push(`close ${count}`));
  vi.mocked(pages.replacePage).mockImplementation(async (url) => void steps.push(`replace ${url}`));
  vi.mocked(pages.switchTab).mockImplementation(async (url) => void steps.push(`tab ${url}`));
  vi.mocked(operations.getVenueCode).mockImplementation(async (id) => steps.push(`check in ${id}`) as never);
  vi.mocked(operations.getActivityList).mockImplementation(async () => {
    if (!activities) throw new Error("refused");
    return { rows: activities } as never;
  });
});

// The fourth stack holds no login page, so nothing moves. In the fifth it has index 2 of 3 pages,
// so one closes.
test.each([
  ["the landing tab", [home, login, register], {}, [`tab /${home}`]],
  ["back to the event, checked in", [home, lottery, register], { activityId: "3", invite: "friend" }, ["check in 3", "close 1"]],
  ["the event of the invitation", [home, register], { invite: "friend" }, [`replace /${lottery}?activityId=7`]],
  ["the page that the user has gone back to", [home, lottery], { invite: "friend" }, []],
  ["out of the login page that the user has gone back to", [home, "song", login], {}, ["close 1"]],
])("a new user goes to %s", async (_, stack, reason, expected) => {
  vi.mocked(pages.currentPages).mockReturnValue(stack.map((route) => ({ route, query: {} })));
  await leaveAfterRegistration(reason, () => stack.at(-1) === register);
  expect(steps).toEqual(expected);
});

// An empty list has no first row, and a refused request is caught, so both leave no event to open.
test.each([[[]], [undefined]])("an invitation without an event (%j) leads to the landing tab", async (rows) => {
  activities = rows;
  await leaveAfterRegistration({ invite: "friend" }, () => true);
  expect(steps).toEqual([`tab /${home}`]);
});
