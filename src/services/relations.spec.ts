import { expect, test, vi } from "vitest";
import { apiRequest } from "@/request";
import { storage } from "@/storage";
import { followUser } from "./relations";

vi.mock("@/request");

test.each([true, false])("follow = %s is what the server receives", async (follow) => {
  storage.set("user-id", 7);
  await followUser(102, follow);
  expect(vi.mocked(apiRequest).mock.lastCall![0].url).toBe(`/system/relation/follow/7/102/${follow}`);
});
