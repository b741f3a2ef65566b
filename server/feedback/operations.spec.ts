/*
 * Sends three messages as one user through the API client and reads the shared collection to see
 * which were kept. Only the content varies, so the repeat matches in every compared field.
 */
import { expect, test } from "vitest";
import { ApiClient } from "../testing";
import { messages } from "./operations";

test("the same message sent again is kept once, another one beside it", async () => {
  const client = await ApiClient.forUser("13900003201");
  const message = { type: "1", content: "More bass", images: ["/media/uploads/a.png"], contactInfo: "13900003201", phoneCode: "+86" };
  for (const content of ["More bass", "More bass", "Less bass"]) await client.call("POST /system/feedback", { ...message, content });
  // Other users' messages may be in the collection, so only this user's count.
  expect(messages.filter(({ userId }) => userId === client.userId).map(({ content }) => content)).toEqual(["More bass", "Less bass"]);
});
