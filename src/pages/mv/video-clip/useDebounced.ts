import { type Ref, shallowRef, watch } from "vue";

/**
 * Follows `source` once it has rested for `ms`. The editor's parts follow a change of scene one after the other:
 * all in one frame would be a long task on a slow phone.
 */
export function useDebounced<Value>(source: () => Value, ms: number): Readonly<Ref<Value>> {
  const debounced: Ref<Value> = shallowRef(source());
  watch(source, (value, _, onCleanup) => {
    const timer = setTimeout(() => (debounced.value = value), ms);
    onCleanup(() => clearTimeout(timer));
  });
  return debounced;
}
