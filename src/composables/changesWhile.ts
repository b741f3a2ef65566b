import { type Ref, watch } from "vue";

/** Waits for a reply, and tells whether the page has changed `value`, down to `depth`, since the request was sent. The reply may lack that change. */
export async function changesWhile<Reply>(value: Ref<unknown>, depth: number, request: () => Promise<Reply>) {
  let hasChanged = false;
  const stop = watch(value, () => (hasChanged = true), { deep: depth, flush: "sync", once: true });
  try {
    const reply = await request();
    return { reply, hasChanged };
  } finally {
    stop();
  }
}
