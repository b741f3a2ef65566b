/*
 * Runs the review form against a mocked server and checks what is posted, whether the callback is
 * called and which toast is shown. openForm fills in a form that can be sent as it is, and a test
 * overrides only what it is about. The mocks are shared by the tests, so they are reset and given
 * a good order and a cover before each one.
 */
import { beforeEach, expect, test, vi } from "vitest";
import type { UploadEntry } from "@/components/form-upload/entry";
import { toast } from "@/kit/dialogs";
import { translate } from "@/locale";
import { useReviewForm } from "./useReviewForm";

/**
 * The mocks of the modules are hoisted above the imports, so the object they hand out has to be
 * hoisted as well. Both modules get the same one.
 */
const server = vi.hoisted(() => ({ getShopOrder: vi.fn(), makeVideoCover: vi.fn(), addProductComment: vi.fn() }));
vi.mock("@/request/shopOrders", () => server);
vi.mock("@/request/productComments", () => server);

beforeEach(() => {
  vi.resetAllMocks();
  // Two lines: item 1 of product 10 and item 2 of product 20. The ids differ, so a mix-up of spuId
  // and orderItemId would show.
  server.getShopOrder.mockResolvedValue({ data: { orderItems: [1, 2].map((id) => ({ id, productId: id * 10 })) } });
  server.makeVideoCover.mockResolvedValue({ data: { coverUrl: "cover" } });
});

const entry = (status: UploadEntry["status"]) => ({ url: "file", status }) as UploadEntry;
const postedLines = () => server.addProductComment.mock.calls.map(([review]) => review.orderItemId);

function openForm(written: object = {}) {
  const onPosted = vi.fn();
  const { form, submit } = useReviewForm("7", onPosted);
  Object.assign(form, { rate: 5 }, written);
  return { submit, onPosted };
}

test("stars alone are posted once for each line, however often submit is tapped", async () => {
  const { submit, onPosted } = openForm();
  // The second call starts while the first is still waiting, and must add no posts: two in all,
  // not four.
  await Promise.all([submit(), submit()]);
  const opinion = { orderId: "7", content: "", rating: 5, isAnonymous: false, level: 0 };
  expect(server.addProductComment.mock.calls).toStrictEqual([
    [{ ...opinion, spuId: 10, orderItemId: 1 }],
    [{ ...opinion, spuId: 20, orderItemId: 2 }],
  ]);
  expect(onPosted).toHaveBeenCalledOnce();
});

test("after a failure every line is posted again, since the review may have changed", async () => {
  server.addProductComment.mockResolvedValueOnce({}).mockRejectedValueOnce({ code: 500 });
  const { submit, onPosted } = openForm();
  await submit();
  expect(onPosted).not.toHaveBeenCalled();
  await submit();
  expect(postedLines()).toEqual([1, 2, 1, 2]);
  expect(onPosted).toHaveBeenCalledOnce();
});

// The first case breaks two rules at once, which pins their order: the missing stars are reported
// before the upload.
test.each([
  { why: "no stars", written: { rate: 0, images: [entry("uploading")] }, text: "other.noRatingSelected" },
  { why: "a video on its way", written: { images: [entry("success")], videos: [entry("uploading")] }, text: "other.uploadingResource" },
  { why: "a picture on its way", written: { images: [entry("uploading")], videos: [entry("success")] }, text: "other.uploadingResource" },
  {
    why: "no cover",
    written: { videos: [entry("success")] },
    // The request succeeds but its answer has no coverUrl, so the line is given up before it is
    // posted.
    prepare: () => server.makeVideoCover.mockResolvedValue({ data: {} }),
    text: "other.reviewFailedRetry",
  },
  { why: "no order", prepare: () => server.getShopOrder.mockRejectedValue({ code: 500 }), text: "other.reviewFailedRetry" },
] as const)("with $why nothing is posted and the page stays", async ({ written, prepare, text }) => {
  prepare?.();
  const { submit, onPosted } = openForm(written);
  await submit();
  expect(toast.value?.text).toBe(translate(text));
  expect(postedLines()).toEqual([]);
  expect(onPosted).not.toHaveBeenCalled();
});
