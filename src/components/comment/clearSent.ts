import type { Ref } from "vue";

/** Takes what has been sent out of its field. What has been typed since then stays. */
export function clearSent(text: Ref<string>, sent: string) {
  if (text.value.startsWith(sent)) text.value = text.value.slice(sent.length);
}
