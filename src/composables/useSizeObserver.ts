import { type MaybeRefOrGetter, onBeforeUnmount, onMounted, toValue } from "vue";

/** Calls back once the element is laid out and whenever its size changes, before it is painted. */
export function useSizeObserver(element: MaybeRefOrGetter<HTMLElement | null>, changed: () => void) {
  const observer = new ResizeObserver(changed);
  onMounted(() => {
    const target = toValue(element);
    if (target) observer.observe(target);
  });
  onBeforeUnmount(() => observer.disconnect());
}
