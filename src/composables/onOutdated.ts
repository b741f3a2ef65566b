import { onScopeDispose, watch } from "vue";
import { events } from "@/events";
import { locale } from "@/locale";

/** Runs when what the server has sent may be outdated: after a change with an unknown outcome, and after a change of language. */
export function onOutdated(readAgain: () => void) {
  onScopeDispose(events.on("outcomeUnknown", readAgain), true);
  watch(locale, readAgain);
}
