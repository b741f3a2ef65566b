import { delay } from "es-toolkit";
import { type ModalOptions, showModal, showToast } from "@/kit/dialogs";
import { launch } from "@/kit/launch";
import { openPage } from "@/kit/pages";
import { isLoginPageOpen } from "@/request/endSession";
import { type StorageKey, isLoggedIn, storage } from "@/storage";
import { normalizeLaunchArgs } from "./shareLink";

/** The configuration of one kind of share. */
interface ShareKind<Share> {
  /** The prefix of its log lines, which never hold a code or a text. */
  tag: string;
  keys: {
    /** The storage key of the pending share. */
    pending: "pendingCloudShareClipboard" | "pendingCustomShareClipboard";
    /** The storage key for the fingerprint of the last handled share. */
    handled: "cloudShareClipboardHandled" | "customShareClipboardHandled";
    /** The storage key that is set while an accepted share waits for a login. Without it, the share is dropped at the login page. */
    awaitsLogin?: StorageKey;
  };
  /** A share in the clipboard is ignored when it is older than this, in ms. */
  maxAge: number;
  isComplete(share: Partial<Share>): boolean;
  /** Identifies a share, so that it isn't offered twice. */
  markParts(share: Share): (string | number)[];
  /** A link that contains these words counts as this kind of share, even if it is incomplete. */
  linkWords: RegExp;
  /** Throws on a malformed escape. */
  parseLink(link: string): Share | undefined;
  question(share: Share): ModalOptions | Promise<ModalOptions>;
  loginFirst(): string;
  /** True while the page that receives such shares is on top, which suppresses the prompt. */
  isPageOpen?(): boolean;
  /** Runs when a logged-in user accepts the share. */
  accept(share: Share): Promise<unknown>;
}

const hasSession = () => isLoggedIn() && storage.has("userInfo");

/** Prompts of all kinds are queued; each waits for the previous one's action to finish. */
let lastTurn: Promise<unknown> = Promise.resolve();

function enqueue(work: () => Promise<unknown>): Promise<unknown> {
  lastTurn = lastTurn.then(work).catch((error: unknown) => console.warn("[share-clipboard] a prompt failed", error));
  return lastTurn;
}

/** Keeps the shares of one kind from their arrival to the user's answer, so that each is offered once. */
export function pendingShares<Share extends { ts: number }>(kind: ShareKind<Share>) {
  const { keys } = kind;
  let asking = false;

  const markOf = (share: Share) => kind.markParts(share).join("|");
  const isHandled = (share: Share) => storage.get(keys.handled) === markOf(share);
  const markHandled = (share: Share) => storage.set(keys.handled, markOf(share));

  function load(): Share | undefined {
    const share = storage.get(keys.pending) as Share | "";
    return share && kind.isComplete(share) ? share : undefined;
  }

  function save(share: Share) {
    storage.set(keys.pending, share);
  }

  const clear = () => storage.remove(keys.pending);

  /** Don't prompt now: a prompt is open, or the user is on a page that a prompt has opened. */
  function isBusy() {
    const isLoggingIn = keys.awaitsLogin && storage.has(keys.awaitsLogin) && isLoginPageOpen() && !hasSession();
    return asking || isLoggingIn || kind.isPageOpen?.() || false;
  }

  /** The user has answered. A newer share that came meanwhile keeps waiting. */
  function settle(share: Share) {
    markHandled(share);
    const pending = load();
    if (pending && isHandled(pending)) clear();
  }

  async function logInFirst(share: Share) {
    if (keys.awaitsLogin) storage.set(keys.awaitsLogin, 1);
    else settle(share);
    showToast(kind.loginFirst());
    await delay(400);
    if (!isLoginPageOpen()) await openPage("/pages/front/login");
  }

  async function ask(share: Share) {
    asking = true;
    if (keys.awaitsLogin) storage.remove(keys.awaitsLogin);
    await enqueue(async () => {
      const isAccepted = await showModal(await kind.question(share));
      console.info(`${kind.tag} ${isAccepted ? "accepted" : "declined"}`);
      if (isAccepted && !hasSession()) return logInFirst(share);
      settle(share);
      return isAccepted && kind.accept(share);
    });
    asking = false;
  }

  return {
    save,
    load,
    clear,

    /** Stores the launch link's share and clears the link. Returns whether the link was this kind of share. */
    captureLink(): boolean {
      const link = normalizeLaunchArgs(launch.use().read());
      if (!kind.linkWords.test(link)) return false;
      try {
        const share = kind.parseLink(link);
        if (share) save(share);
        launch.use().write("");
      } catch {
        console.warn(`${kind.tag} capture launch args error`);
      }
      return true;
    },

    /** Prompts for the pending share. Returns whether there is one. */
    offerPending(): boolean {
      const share = load();
      if (!share) return false;
      if (isBusy()) return true;
      if (isHandled(share)) {
        clear();
        return false;
      }
      void ask(share);
      return true;
    },

    /** Takes a share found in the clipboard. Expired and handled ones are skipped silently. */
    receive(share: Share) {
      if (share.ts && Date.now() - share.ts > kind.maxAge) markHandled(share);
      if (isHandled(share)) return;
      save(share);
      if (!isBusy()) void ask(share);
    },
  };
}
