/*
 * Holds the state of the post editor and publishes it at most once. `save` checks the form, then
 * the login, and only then hands the request to `useSending`; `body` turns the form into the
 * server's shape at that moment. Success sets `isPublished`, which nothing resets, so the form
 * stays locked from then on.
 */
import { computed, reactive, ref } from "vue";
import type { Id } from "@api/operation";
import { type NewFeed, feedTypes, mediaTypes } from "@api/posts";
import type { MusicInfo } from "@api/songs";
import { type UploadEntry, hasPendingUploads } from "@/components/form-upload/entry";
import { useSending } from "@/composables/useSending";
import { showToast } from "@/kit/dialogs";
import { translate } from "@/locale";
import { publishFeed } from "@/request/posts";
import { checkForm } from "@/services/checkForm";
import { ensureLoggedIn } from "@/services/navigation";

/** An art note, or with `shared` a post about a custom order. */
export function usePostForm(shared: { orderId?: Id } | undefined, onPublished: () => void) {
  const form = reactive({
    title: "",
    content: "",
    pictures: [] as UploadEntry[],
    songs: [] as MusicInfo[],
    privacy: true,
    discloses: true,
  });
  const { busy, disabled, send } = useSending();
  const isPublished = ref(false);

  // Pictures come before songs in the list. Spreading an undefined `shared` adds no keys; with
  // order 5 it adds `orderId: "5"`.
  const body = (): NewFeed => ({
    type: feedTypes.private,
    title: form.title,
    content: form.content,
    mediaList: [
      ...form.pictures.map(({ url }) => ({ mediaType: mediaTypes.picture, mediaUrl: url })),
      ...form.songs.map(({ fileUrl = "", songId }) => ({ mediaType: mediaTypes.song, mediaUrl: fileUrl, songId })),
    ],
    privacy: form.privacy ? 1 : 0,
    ...(shared && { discloses: form.discloses ? 1 : 0, orderId: String(shared.orderId ?? "") }),
  });

  async function save() {
    // Each pair is a fault and the message for it; uploads must have ended because `body` sends
    // their `url` as it stands.
    const isComplete = checkForm(
      [!form.title.trim(), "other.enterTitle"],
      [!form.content.trim(), "other.enterCustomDynamicDesc"],
      [form.pictures.length === 0, "other.uploadImage"],
      [hasPendingUploads(form.pictures), "other.imageUploading"],
    );
    // The server's refusal of a visitor would put the login page in place of the written post.
    if (!isComplete || isPublished.value || !ensureLoggedIn()) return;
    // A rejected request leaves the callback before `isPublished` is set, so a later tap can send
    // the same form again.
    await send(async () => {
      await publishFeed(body());
      isPublished.value = true;
      showToast(translate("other.publishSuccess"));
      onPublished();
    }, 2000);
  }

  return { form, save, isLocked: computed(() => busy.value || disabled.value || isPublished.value) };
}
