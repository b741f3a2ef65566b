import { expect, test, vi } from "vitest";
import { createApp } from "vue";
import WebView from "./WebView.vue";

test("only lists from its own frame and origin are passed on, and texts go only to that origin", () => {
  const origin = "https://chat.example:8108";
  const onMessage = vi.fn();
  const app = createApp(WebView, { src: `${origin}/`, title: "Chat", onMessage });
  const webView = app.mount(document.createElement("div")) as InstanceType<typeof WebView>;
  const frame = { postMessage: vi.fn() };
  // An iframe outside the document has no window of its own.
  Object.defineProperty(webView.$el, "contentWindow", { value: frame });
  const post = (fields: object) => dispatchEvent(Object.assign(new Event("message"), { source: frame, origin, data: ["hello"] }, fields));

  // Each of the first three messages breaks one condition: the source, the port within the origin,
  // or the data being a list.
  post({ source: window });
  post({ origin: "https://chat.example:8109" });
  post({ data: null });
  post({});
  expect(onMessage.mock.calls).toEqual([[["hello"]]]);

  webView.send("{}");
  expect(frame.postMessage).toHaveBeenCalledWith("{}", origin);
  app.unmount();
});
