import { effectScope, reactive, watch } from "vue";
import type { CustomOption } from "@api/customization";
import type { UploadEntry } from "@/components/form-upload/entry";

const lists = new WeakMap<CustomOption, UploadEntry[]>();

function linkedList(sides: CustomOption[]) {
  const entries = reactive<UploadEntry[]>([]);
  const uploaded = () => entries.find(({ status }) => status === "success")?.url ?? "";
  watch(
    () => sides[0]!.image,
    (url = "") => {
      if (url !== uploaded()) entries.splice(0, 1, ...(url ? [{ url, status: "success" as const }] : []));
    },
    { immediate: true },
  );
  watch(uploaded, (url) => sides.forEach((side) => (side.image = url)));
  return entries;
}

/**
 * The list of an upload field whose picture is the `image` of `sides`.
 * It lives as long as these options, so an upload still arrives after the user has moved to another tab or step.
 */
export function uploadListOf(sides: CustomOption[]): UploadEntry[] {
  const [first] = sides;
  if (!first) return [];
  if (!lists.has(first)) effectScope(true).run(() => lists.set(first, linkedList(sides)));
  return lists.get(first)!;
}
