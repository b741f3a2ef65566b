import { showToast, withLoading } from "@/kit/dialogs";
import { guardTopPage, replacePage } from "@/kit/pages";
import { type MessageKey, translate } from "@/locale";
import { generateMusicAi } from "@/request/music-create/songService";
import { musicCreateStore } from "@/store/creation";
import { ensureLoggedIn } from "../navigation";
import { ensureBalanceKnown, givePointsBack, takePoints } from "./points";
import { startBatch } from "./runBatch";
import { type SongVariant, songOrderOf } from "./songOrders";
import { keepTexts } from "./songTexts";

const mostBatches = 4;

const isQueueFull = () => musicCreateStore().taskBatch.length >= mostBatches;

/** Whether there is a user, room in the queue and a known balance. Otherwise it opens the login page or shows a toast. */
export function ensureMayOrder(): boolean {
  if (!ensureLoggedIn()) return false;
  if (!isQueueFull()) return ensureBalanceKnown();
  showToast(translate("other.queueFull"));
  return false;
}

function refusalText(variant: SongVariant, serviceMessage?: string): MessageKey {
  if (variant.kind === "simple" && !serviceMessage) return "other.networkUnstable";
  return isQueueFull() ? "other.maxSongsLimit" : "other.assistantCooldown";
}

/**
 * Orders a song from inputs that the caller has validated, and shows every message itself. Resolves with true once
 * the service has accepted: the form in the store is then cleared, and the in-production page replaces the creation page, if that is still on top.
 */
export async function submitSong(variant: SongVariant): Promise<boolean> {
  const store = musicCreateStore();
  const openIfOnTop = guardTopPage();
  if (store.generating || !ensureMayOrder()) return false;
  const { body, name, credits, description, songType, selectedTags, keepsUntimedLyrics, options, reset, inputs } = songOrderOf(variant);
  const taken = takePoints(credits);
  if (!taken) return false;

  const generateCall = generateMusicAi(body);
  store.generateCall = generateCall;
  const reply = await (variant.kind === "simple" ? withLoading(translate("music.generating"), () => generateCall) : generateCall);
  // Its session has ended, and the balance was read anew since.
  if (store.generateCall !== generateCall) return false;
  store.generateCall = undefined;

  const accepted = reply?.data;
  if (!accepted?.taskBatchId) {
    givePointsBack(taken);
    showToast(translate(refusalText(variant, reply?.msg)));
    return false;
  }

  const title = `${translate("other.songInProduction")}-${name}`;
  const own = { ...taken, title, description, songType, selectedTags, keepsUntimedLyrics, makeInstrumental: body.makeInstrumental };
  startBatch({ taskBatchId: accepted.taskBatchId, items: accepted.items ?? [], ...own }, options);
  keepTexts(taken.userId, inputs, accepted.taskBatchId);
  showToast(translate("other.songGeneratingQueue"));
  Object.assign(store, reset);
  void openIfOnTop(() => replacePage("/pages/music_create/making/making"));
  return true;
}
