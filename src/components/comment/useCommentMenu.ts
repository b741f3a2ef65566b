import { shallowRef } from "vue";
import { showToast } from "@/kit/dialogs";
import { isAndroid } from "@/kit/system";
import { vibrateShort } from "@/kit/vibration";
import { translate } from "@/locale";
import { askToConfirm } from "@/locale/modals";
import type { Comment } from "@api/comments";
import { copyText } from "@/services/copyText";
import { storage } from "@/storage";

export type CommentAction = "reply" | "copy" | "delete";

interface MenuOptions {
  /** The author of the song or the video, who may delete every comment. */
  ownerId: () => number | undefined;
  reply: (comment: Comment, row: HTMLElement) => void;
  remove: (comment: Comment) => Promise<void>;
}

/** The long-press menu of a comment, and its actions. */
export function useCommentMenu({ ownerId, reply, remove }: MenuOptions) {
  const menu = shallowRef<{ anchor: HTMLElement; mayDelete: boolean }>();
  let pressed: Comment;

  /** Opens the menu beside the text of a comment. */
  function openMenu(comment: Comment, anchor: HTMLElement, canBeDeleted = true) {
    const me = Number(storage.get("user-id"));
    const mayDelete = canBeDeleted && me > 0 && [comment.userId, ownerId()].some((userId) => Number(userId) === me);
    pressed = comment;
    menu.value = { anchor, mayDelete };
    if (isAndroid()) vibrateShort();
  }

  function closeMenu() {
    menu.value = undefined;
  }

  async function askToDelete(comment: Comment) {
    const isSure = await askToConfirm({
      content: translate("other.deleteComment"),
      confirmText: translate("showToast.delete"),
    });
    if (!isSure) return;
    try {
      await remove(comment);
      showToast(translate("other.deleted"));
    } catch {
      // The request layer has shown the error.
    }
  }

  function choose(action: CommentAction) {
    const row = menu.value!.anchor.closest("article")!;
    closeMenu();
    if (action === "reply") reply(pressed, row);
    else if (action === "copy") void copyText(pressed.content);
    else void askToDelete(pressed);
  }

  return { menu, openMenu, closeMenu, choose };
}
