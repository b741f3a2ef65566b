import { type Ref, onBeforeUnmount, ref } from "vue";

/** What the stand-in server says at an address, asked again and again while a section is unfolded. */
export function usePolled<Value>(address: string) {
  const value = ref() as Ref<Value | undefined>;
  let polling: ReturnType<typeof setInterval> | undefined;

  async function load() {
    const response = await fetch(address).catch(() => undefined);
    if (response?.ok) value.value = await response.json();
  }

  /** For the section's "toggle" event. */
  function follow({ target }: Event) {
    clearInterval(polling);
    if (!(target as HTMLDetailsElement).open) return;
    void load();
    polling = setInterval(load, 2000);
  }
  onBeforeUnmount(() => clearInterval(polling));

  /** Posts to a path below the address. */
  async function post(path: string) {
    await fetch(`${address}/${path}`, { method: "POST" });
    await load();
  }

  return { value, follow, post };
}
