// @vitest-environment node
import { expect, test } from "vitest";
import { openRecords } from "../core/records";
import { ApiClient } from "../testing";

// A nickname loses its outer blanks and a numeric sex is kept as text, while "x" is none of the
// choices, so "2" stays. The last row's sex stays too, because the blank nickname is refused
// before anything is updated.
test.each([
  { sent: { nickName: " Juniper ", sex: 1 }, code: 200, kept: { nickName: "Juniper", sex: "1" } },
  { sent: { sex: "x", phonenumber: "1", status: "2" }, code: 200, kept: { sex: "2", phonenumber: "13800000021", status: "0" } },
  {
    sent: { avatar: "https://elsewhere.example/1.png" },
    code: 200,
    kept: { avatar: expect.stringMatching(/^http:\/\/localhost\/media\//) },
  },
  { sent: { nickName: "  ", sex: 1 }, code: 500, kept: { sex: "2" } },
])("saving the profile $sent answers $code", async ({ sent, code, kept }) => {
  // Each row uses the same number, so the sex "1" that the first row saves must not reach the
  // second.
  openRecords();
  const user = await ApiClient.forUser("13800000021");
  expect((await user.call("PUT /system/user/profile", sent)).code).toBe(code);
  expect((await user.call("GET /system/user/profile")).data).toMatchObject(kept);
});
