import { type ComponentInternalInstance, type InjectionKey, type ShallowRef, getCurrentInstance, inject, provide, shallowRef } from "vue";
import type { ApiReply } from "@/request/types";

const wordsKey: InjectionKey<ShallowRef<string>> = Symbol("server's words");
const wordsIn = new WeakMap<ComponentInternalInstance, ShallowRef<string>>();

/** For what loads data: a function that keeps what the server said to a failed request, if it said anything. */
export function keepServerWords() {
  const component = getCurrentInstance();
  let words = component && wordsIn.get(component);
  if (component && !words) {
    words = shallowRef("");
    wordsIn.set(component, words);
    provide(wordsKey, words);
  }
  return (reason: unknown) => {
    if (words) words.value = (reason as Partial<ApiReply> | undefined)?.msg ?? "";
  };
}

/** What the server said to the newest failed request of the components around this one; empty without an answer. */
export const useServerWords = () => inject(wordsKey, undefined);
