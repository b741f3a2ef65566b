import { delay } from "es-toolkit";
import { type ModalOptions, showModal, showToast } from "@/kit/dialogs";
import { launch } from "@/kit/launch";
import { currentPages, openPage } from "@/kit/pages";
import { type StorageKey, isLoggedIn, storage } from "@/storage";
import { normalizeLaunchArgs } from "./shareLink";

/** What tells one kind of share from another. */
interface ShareKind<Share> {
  /** Starts its lines in the log, which never hold a code or a text. */
  tag: string;
  keys: {
    /** Holds the share that waits to be asked about. */
    pending: "pendingCloudShareClipboard" | "pendingCustomShareClipboard";
    /** Holds the mark of the last share that needs no question any more. */
    handled: "cloudShareClipboardHandled" | "customShareClipboardHandled";
    /** Is set while an accepted share waits for its login. Without this key a share doesn't outlive the login page. */
    awaitsLogin?: StorageKey;
  };
  /** How long after it was shared a text in the clipboard is still news, in ms. */
  maxAge: number;
  isComplete(share: Partial<Share>): boolean;
  /** What makes it another share than the one before. */
  markParts(share: Share): (string | number)[];
  /** A link with these words is meant as such a share, complete or not. */
  linkWords: RegExp;
  /** Fails on a malformed escape. */
  parseLink(link: string): Share | undefined;
  question(share: Share): ModalOptions | Promise<ModalOptions>;
  loginFirst(): string;
  /** The page that takes such shares is on top: no question now. */
  isPageOpen?(): boolean;
  /** Carries out what a logged-in user has said yes to. */
  accept(share: Share): Promise<unknown>;
}

const loginPage = "pages/front/login";
/** Somebody who registers or reads the terms has the login page below. */
const isLoginPageOpen = () => currentPages().some(({ route }) => route === loginPage);
const hasSession = () => isLoggedIn() && storage.has("userInfo");

/** Questions about shares of all kinds wait for one another, and for what the answer before them sets off. */
let lastTurn: Promise<unknown> = Promise.resolve();

function inTurn(work: () => Promise<unknown>): Promise<unknown> {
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

  /** No moment for a question: one is open, or the user is where its answer has led. */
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
    if (!isLoginPageOpen()) await openPage(`/${loginPage}`);
  }

  async function ask(share: Share) {
    asking = true;
    if (keys.awaitsLogin) storage.remove(keys.awaitsLogin);
    await inTurn(async () => {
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

    /** Keeps the share of the link that opened the app, and uses the link up. Answers whether it was meant as such a share. */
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

    /** Asks about the share that waits. Answers whether there is one. */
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

    /** Takes a share from the clipboard, where it stays: old and answered ones are passed over in silence. */
    receive(share: Share) {
      if (share.ts && Date.now() - share.ts > kind.maxAge) markHandled(share);
      if (isHandled(share)) return;
      save(share);
      if (!isBusy()) void ask(share);
    },
  };
}
