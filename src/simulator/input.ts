import { systemBack } from "@/kit/pages";
import { turnMouseIntoTouch } from "./touch";
import { turnWheelIntoSwipe } from "./wheel";

function backOnEscape(target: Document) {
  target.addEventListener("keydown", (event) => {
    if (event.key === "Escape") systemBack();
  });
}

/** Events inside a web view never reach the page around it. One of another origin has no document that we can reach. */
function bindWebView({ target }: Event) {
  const content = target instanceof HTMLIFrameElement && target.contentDocument;
  if (!content) return;
  Object.assign(content.documentElement.style, { scrollbarWidth: "none", userSelect: "none" });
  turnMouseIntoTouch(content.documentElement);
  backOnEscape(content);
}

/** The mouse is a finger, its wheel swipes, and Escape and the browser's Back are the phone's back key. */
export function bindDesktopInput(phone: HTMLElement) {
  turnMouseIntoTouch(phone);
  turnWheelIntoSwipe(phone);
  backOnEscape(document);
  phone.addEventListener("load", bindWebView, { capture: true });
  history.pushState(null, "");
  addEventListener("popstate", () => {
    history.pushState(null, "");
    systemBack();
  });
}
