import { ref } from "vue";

/** A model id from a query, a reply or storage; 0 and what is no number count as none. */
export const toModelId = (value: unknown) => Number(value) || undefined;

/** The part of a family's store that holds its model id. */
export function createModelId() {
  const modelId = ref<number | null>(null);
  return {
    modelId,
    getModelId: () => modelId.value,
    setModelId(value: unknown) {
      modelId.value = toModelId(value) ?? modelId.value;
    },
  };
}
