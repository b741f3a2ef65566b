import type { Directive } from "vue";
import { focusPath, giveFocus } from "./focusPath";

const focusable = "a[href], button, input, select, textarea, [tabindex]:not([tabindex='-1'])";
/** The open dialogs, each with what had the focus before it. */
const openers = new WeakMap<HTMLElement, Element[]>();
let headingCount = 0;

function nameByHeading(dialog: HTMLElement) {
  const heading = dialog.hasAttribute("aria-label") ? null : dialog.querySelector("h1, h2, h3");
  if (!heading) return;
  heading.id ||= `dialog-heading-${(headingCount += 1)}`;
  dialog.setAttribute("aria-labelledby", heading.id);
}

function trapTab(event: KeyboardEvent) {
  if (event.key !== "Tab") return;
  // A dialog inside another one keeps the key to itself.
  event.stopPropagation();
  const dialog = event.currentTarget as HTMLElement;
  const stops = [...dialog.querySelectorAll<HTMLElement>(focusable)].filter(
    (stop) => stop.getClientRects().length > 0 && !stop.matches(":disabled") && !stop.closest("[inert]"),
  );
  const [edge, next] = event.shiftKey ? [stops[0], stops.at(-1)] : [stops.at(-1), stops[0]];
  if (event.target !== edge && event.target !== dialog) return;
  event.preventDefault();
  next?.focus();
}

function restoreFocus(dialog: HTMLElement) {
  const opener = openers.get(dialog);
  openers.delete(dialog);
  const focused = document.activeElement;
  // A tap beside the dialog gives the focus to what contains both.
  const isElsewhere = focused && !focused.contains(dialog) && !dialog.contains(focused);
  if (opener && !isElsewhere) giveFocus(opener);
  // A question that this dialog has asked while closing gives the focus back in its place.
  const question = focused?.closest<HTMLElement>("[role$='dialog']");
  if (opener && question && openers.get(question)?.includes(dialog)) openers.set(question, opener);
}

/** Whether an open dialog above the pages has the focus. One that is fading out hasn't. */
export function hasDialogFocus(): boolean {
  const dialog = document.activeElement?.closest<HTMLElement>("[role$='dialog']");
  return Boolean(dialog && openers.has(dialog) && !dialog.closest(".page"));
}

function update(dialog: HTMLElement, isOpen = true) {
  if (!isOpen) return restoreFocus(dialog);
  nameByHeading(dialog);
  if (openers.has(dialog)) return;
  openers.set(dialog, focusPath());
  if (!dialog.contains(document.activeElement)) dialog.focus({ preventScroll: true });
}

/**
 * For an element with a dialog role: takes the focus, keeps Tab inside, and gives the focus back on closing.
 * Without an `aria-label`, the first heading names the dialog. One that stays mounted passes whether it is open.
 */
export const vDialogFocus: Directive<HTMLElement, boolean | undefined> = {
  mounted(dialog, { value }) {
    dialog.tabIndex = -1;
    dialog.addEventListener("keydown", trapTab);
    update(dialog, value);
  },
  // Deferred, as `v-show` on a parent is applied after this hook and a hidden element can't take the focus.
  updated: (dialog, { value }) => queueMicrotask(() => update(dialog, value)),
  beforeUnmount: restoreFocus,
};
