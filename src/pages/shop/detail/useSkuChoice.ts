import { clamp } from "es-toolkit";
import { computed, reactive, ref, watch } from "vue";
import type { Id } from "@api/operation";
import { totalPrice } from "@api/price";
import type { ProductSku, SkuSpec } from "@api/shop";

interface SpecGroup extends Pick<SkuSpec, "specId" | "specName"> {
  values: Pick<SkuSpec, "specValueId" | "specValue">[];
}

/** The chosen `specValueId` for each `specId`. */
type Selection = Partial<Record<Id, Id>>;

const specsOf = (variant?: ProductSku) => variant?.specs ?? [];
const availableOf = (variant?: ProductSku) => Math.max((variant?.sku.stock ?? 0) - (variant?.sku.lockStock ?? 0), 0);

/** Groups and their values stand in the order of their first appearance. */
function groupSpecs(skus: ProductSku[]): SpecGroup[] {
  const groups = new Map<Id, SpecGroup>();
  for (const { specId, specName, specValueId, specValue } of skus.flatMap(specsOf)) {
    const group = groups.get(specId) ?? { specId, specName, values: [] };
    groups.set(specId, group);
    if (!group.values.some((value) => value.specValueId === specValueId)) group.values.push({ specValueId, specValue });
  }
  return [...groups.values()];
}

/** The variant and the quantity that the user has chosen. The first variant is chosen at the start; a choice outlasts a reload. */
export function useSkuChoice(skus: () => ProductSku[]) {
  const specList = computed(() => groupSpecs(skus()));
  const selectedSpec = ref<Selection>({});
  const currentSku = ref<ProductSku>();
  /** What stands in the quantity box; while the user types it can be empty or too large. */
  const numberValue = ref<number | string>(1);

  watch(
    skus,
    (list) => {
      currentSku.value = list.find(({ sku }) => sku.id === currentSku.value?.sku.id) ?? list[0];
      selectedSpec.value = Object.fromEntries(specsOf(currentSku.value).map(({ specId, specValueId }) => [specId, specValueId]));
    },
    { immediate: true },
  );

  function findMatchedSku(selection: Selection) {
    if (Object.keys(selection).length < specList.value.length) return undefined;
    return skus().find((variant) => specsOf(variant).every(({ specId, specValueId }) => selection[specId] === specValueId));
  }

  const available = computed(() => availableOf(currentSku.value));
  const quantity = computed(() => clamp(Math.trunc(Number(numberValue.value)) || 1, 1, Math.max(available.value, 1)));

  function selectSpec(specId: Id, specValueId: Id) {
    selectedSpec.value[specId] = specValueId;
    currentSku.value = findMatchedSku(selectedSpec.value);
    numberValue.value = quantity.value;
  }

  return reactive({
    specList,
    selectedSpec,
    currentSku,
    numberValue,
    available,
    quantity,
    isSoldOut: computed(() => skus().length > 0 && !available.value),
    finalPrice: computed(() => totalPrice(currentSku.value?.sku.price, quantity.value)),
    selectSpec,
    /** Whether this value, with the other chosen ones, names a variant that is in stock. */
    isInStock: (specId: Id, specValueId: Id) => availableOf(findMatchedSku({ ...selectedSpec.value, [specId]: specValueId })) > 0,
  });
}

export type SkuChoice = ReturnType<typeof useSkuChoice>;
