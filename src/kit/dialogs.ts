import { shallowReactive, shallowRef, watch } from "vue";
import { catchSecondTap } from "./doubleTap";

/** Toasts, the loading mask and dialogs live at the app root and outlive the page that asked for them. */

interface ToastOptions {
  /** How long it stays, in ms. */
  duration?: number;
  icon?: "none" | "default" | "success" | "error";
  /** For how long no other toast replaces it, in ms. For what tells more than the general failure that its caller shows next. */
  hold?: number;
}

export interface ModalOptions {
  title?: string;
  /** Plain text; line breaks are kept. */
  content?: string;
  confirmText?: string;
  confirmColor?: string;
  cancelText?: string;
  cancelColor?: string;
  /** A modal without a cancel button only informs. */
  showCancel?: boolean;
}

interface Ask<Kind extends string, Options, Answer> {
  id: number;
  kind: Kind;
  options: Options;
  answer: (answer: Answer) => void;
}

type Dialog = Ask<"modal", ModalOptions, boolean> | Ask<"actions", ActionOptions, number>;

interface ActionOptions {
  title?: string;
  items: string[];
  cancelText?: string;
}

export const toast = shallowRef<(Required<Omit<ToastOptions, "hold">> & { text: string }) | null>(null);
export const loading = shallowRef<{ text: string } | null>(null);
export const dialogs = shallowReactive<Dialog[]>([]);

let toastTimer: ReturnType<typeof setTimeout> | undefined;
let heldUntil = 0;
let maskTimer: ReturnType<typeof setTimeout> | undefined;
/** Counts the masks that the user has dismissed. */
const dismissals = shallowRef(0);

/** Shows a short text. It replaces the toast before it and ends a shown loading mask. */
export function showToast(text: string, { duration = 1500, icon = "none", hold = 0 }: ToastOptions = {}) {
  hideLoading();
  if (toast.value && performance.now() < heldUntil) return;
  clearTimeout(toastTimer);
  heldUntil = hold && performance.now() + hold;
  toast.value = { text, duration, icon };
  toastTimer = setTimeout(hideToast, duration);
}

export function hideToast() {
  clearTimeout(toastTimer);
  toast.value = null;
}

function cover(text: string) {
  toast.value = null;
  clearTimeout(maskTimer);
  return (loading.value = { text });
}

/** In ms. */
const longestSilence = 60_000;

/**
 * Covers the screen until it is hidden, a toast comes, or the user presses back. For answers that may never come, such as a
 * device's: the mask ends after a minute, counted anew at each call. Work that returns a promise has `withLoading`.
 */
export function showLoading(text = "") {
  cover(text);
  maskTimer = setTimeout(hideLoading, longestSilence);
}

export function hideLoading() {
  clearTimeout(maskTimer);
  loading.value = null;
}

/**
 * Covers the screen while `work` runs, which must end by itself, as every request does. A back press ends the mask but not the
 * work: `isWanted` is false from then on. Ask it before whatever costs or changes something. What has been sent still counts.
 */
export async function withLoading<Result>(text: string, work: (isWanted: () => boolean) => Promise<Result>): Promise<Result> {
  const mask = cover(text);
  const before = dismissals.value;
  try {
    return await work(() => dismissals.value === before);
  } finally {
    if (loading.value === mask) hideLoading();
  }
}

/** For work that changes nothing, such as a check before an order: a back press drops it, and resolves at once with undefined. */
export function unlessDismissed<Result>(text: string, work: () => Promise<Result>): Promise<Result | undefined> {
  return new Promise((resolve, reject) => {
    const stop = watch(dismissals, () => resolve(undefined), { flush: "sync" });
    void withLoading(text, work).then(resolve, reject).finally(stop);
  });
}

let dialogCount = 0;

function ask<Kind extends Dialog["kind"]>(kind: Kind, options: Extract<Dialog, { kind: Kind }>["options"]) {
  type Answer = Parameters<Extract<Dialog, { kind: Kind }>["answer"]>[0];
  return new Promise<Answer>((resolve) => {
    const dialog = {
      id: (dialogCount += 1),
      kind,
      options,
      answer: (answer: Answer) => {
        const index = dialogs.indexOf(dialog);
        if (index < 0) return;
        dialogs.splice(index, 1);
        catchSecondTap();
        resolve(answer);
      },
    } as unknown as Dialog;
    dialogs.push(dialog);
    catchSecondTap();
  });
}

/** Asks a question; true when the user confirms. Dialogs wait for one another. */
export function showModal(options: ModalOptions): Promise<boolean> {
  return ask("modal", options);
}

/** Offers a list of actions; returns the index of the chosen one, or -1. */
export function showActionSheet(options: ActionOptions): Promise<number> {
  return ask("actions", options);
}

function dismissMask(): boolean {
  if (!loading.value) return false;
  dismissals.value += 1;
  hideLoading();
  return true;
}

/** The system's back press dismisses the dialog in front, else the loading mask. */
export function dismissDialog(): boolean {
  const dialog = dialogs[0];
  if (!dialog) return dismissMask();
  if (dialog.kind === "modal") dialog.answer(false);
  else dialog.answer(-1);
  return true;
}
