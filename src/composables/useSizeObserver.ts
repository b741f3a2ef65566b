import { type ShallowRef, onBeforeUnmount, onMounted } from "vue";

/** Calls back once the element is laid out and whenever its size changes, before it is painted. */
export function useSizeObserver(element: Readonly<ShallowRef<HTMLElement | null>>, changed: () => void) {
  const observer = new ResizeObserver(changed);
  onMounted(() => element.value && observer.observe(element.value));
  onBeforeUnmount(() => observer.disconnect());
}
