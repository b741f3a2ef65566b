/*
 * Holds the state of the review form and posts it to the order's lines, one after the other.
 * submit checks the stars and uploads, then postAllLines takes one snapshot and hands it to
 * postLine for each line. The thanks and onPosted come only when no line has failed.
 */
import { reactive } from "vue";
import type { Id } from "@api/operation";
import type { ProductReview } from "@api/productComments";
import type { OrderItem } from "@api/shopOrders";
import { type UploadEntry, hasPendingUploads } from "@/components/form-upload/entry";
import { useRequest } from "@/composables/useRequest";
import { useSending } from "@/composables/useSending";
import { showToast } from "@/kit/dialogs";
import { translate } from "@/locale";
import { addProductComment, makeVideoCover } from "@/request/productComments";
import { getShopOrder } from "@/request/shopOrders";
import { checkForm } from "@/services/checkForm";

/** One review, which is posted for every line of an order. */
export function useReviewForm(orderId: Id, onPosted: () => void) {
  // Without an orderId nothing is requested and the data stays undefined, which submit later
  // reports as a failed review.
  const order = useRequest(async () => (orderId ? (await getShopOrder({ orderId })).data : undefined));
  const form = reactive({ images: [] as UploadEntry[], videos: [] as UploadEntry[], rate: 0, content: "", isAnonymous: false });
  const { busy: isSubmitting, send } = useSending();

  /** The form as it is now: it can be edited while the lines are posted. */
  function snapshot() {
    const images = form.images.map(({ url }) => url);
    // Spreading false adds nothing, so a review without pictures has no images key at all, rather
    // than an empty list.
    const opinion = { content: form.content, rating: form.rate, isAnonymous: form.isAnonymous, ...(images.length > 0 && { images }) };
    return { opinion, videoUrls: form.videos.map(({ url }) => url) };
  }

  /** Returns false when a video gets no cover. */
  async function postLine(line: OrderItem, { opinion, videoUrls }: ReturnType<typeof snapshot>) {
    // Built anew for each line, so the videos pushed below don't pile up from one line to the
    // next.
    const review: ProductReview = { spuId: line.productId, orderId, orderItemId: line.id, level: 0, ...opinion };
    for (const url of videoUrls) {
      const cover = (await makeVideoCover({ videoUrl: url })).data?.coverUrl;
      // This line isn't posted then, but the lines before it already are.
      if (!cover) return false;
      (review.videos ??= []).push({ url, cover });
    }
    await addProductComment(review);
    return true;
  }

  async function postAllLines() {
    const written = snapshot();
    // An order that failed to load earlier gets another chance here. If it fails again, there are
    // no lines below.
    if (!order.data.value) await order.reload();
    const lines = order.data.value?.orderItems ?? [];
    // The first line without a cover ends the loop. A rejected post leaves it too, and then
    // neither toast nor onPosted in submit is reached.
    for (const line of lines) if (!(await postLine(line, written))) return false;
    // An order without lines would pass the loop untouched, and must not count as posted.
    return lines.length > 0;
  }

  async function submit() {
    const isUploading = hasPendingUploads([...form.images, ...form.videos]);
    if (!checkForm([form.rate < 1, "other.noRatingSelected"], [isUploading, "other.uploadingResource"])) return;
    await send(async () => {
      const isPosted = await postAllLines();
      showToast(translate(isPosted ? "other.thanksForReview" : "other.reviewFailedRetry"));
      if (isPosted) onPosted();
    });
  }

  return { form, isSubmitting, submit };
}
