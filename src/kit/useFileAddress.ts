import { type MaybeRefOrGetter, type Ref, shallowRef, toValue, watch } from "vue";
import { addressOf, freeAddress } from "./files";

/** A reactive URL for the file at a path. It is freed when the component unmounts. */
export function useFileAddress(path: MaybeRefOrGetter<string>): Readonly<Ref<string>> {
  const address = shallowRef("");
  watch(
    () => toValue(path),
    async (current, _, onCleanup) => {
      let wanted = true;
      let made = "";
      onCleanup(() => {
        wanted = false;
        freeAddress(made);
      });
      made = await addressOf(current);
      if (wanted) address.value = made;
      else freeAddress(made);
    },
    { immediate: true },
  );
  return address;
}
