import { defineStore } from "pinia";
import { computed, reactive, toRefs } from "vue";
import { translate } from "@/locale";
import { getCustomCategories, getCustomOptions } from "@/request/customization";
import { onUserChange, sessionStore } from "../session";
import { chosenOptions, entryOf, priceOf } from "./design";
import { type Inputs, initData, inputsOf } from "./optionTree";
import { type DesignState, initialState } from "./state";

export const privateMoldLabels = { private: "order.privateMoldCustomization", no: "order.none" } as const;

/** The earphone that the user is designing. It lives in memory only, and the wizard's panels write its fields directly. */
export const customizationStore = defineStore("customization", () => {
  const state: DesignState = reactive(initialState());
  const session = sessionStore();
  /** The newest load of the options. */
  let newestLoad = Promise.resolve(true);
  /** Whose options `dataList` holds: the positions of the series and of the model. */
  let loadedModel: [number, number] = [0, 0];
  /** Whose phone number and pictures the options hold; empty for a visitor. */
  let owner = session.userId;

  const series = computed(() => state.category[state.categoryCurrent]);
  const model = computed(() => state.typeList[state.typeCurrent]);
  const chosen = computed(() => chosenOptions(state));
  const options = computed(() => Object.values(chosen.value).flat());

  // The wizard stays open behind the login page, so a design outlasts a login and an expired session.
  onUserChange(() => {
    if (!session.userId) return;
    if (owner && String(owner) !== String(session.userId)) {
      newestLoad = Promise.resolve(false);
      Object.assign(state, initialState());
    }
    owner = session.userId;
  });

  async function getSpuList() {
    try {
      state.category = (await getCustomCategories()).data ?? [];
      state.typeList = series.value?.customSpuList ?? [];
    } catch (error) {
      console.warn("[customization] the series stay as they were", error);
      return false;
    }
    return true;
  }

  function showModel(seriesIndex: number, modelIndex: number) {
    state.categoryCurrent = seriesIndex;
    state.typeList = series.value?.customSpuList ?? [];
    state.typeCurrent = modelIndex;
  }

  async function load(inputsBefore: Inputs, isNewest: () => boolean) {
    if (!model.value) return true;
    try {
      const { data } = await getCustomOptions({ spuId: model.value.spuId, categoryId: series.value?.categoryId });
      if (!isNewest()) return await newestLoad;
      state.dataList = data ?? [];
      initData(state, inputsBefore);
      loadedModel = [state.categoryCurrent, state.typeCurrent];
      owner = session.userId;
    } catch (error) {
      console.warn("[customization] the options stay as they were", error);
      if (!isNewest()) return newestLoad;
      // With their model: those of another one can't be ordered for it.
      if (state.dataList.length > 0) showModel(...loadedModel);
      return false;
    }
    return true;
  }

  /** Loads the current model's options. Returns false after a failure. A load that a newer one has overtaken ends as that one does. */
  function refresh(inputsBefore = inputsOf(state)) {
    const thisLoad: Promise<boolean> = load(inputsBefore, () => thisLoad === newestLoad);
    return (newestLoad = thisLoad);
  }

  /** Loads the series, then the options. Returns false after a failure. */
  async function getDataList() {
    const inputsBefore = inputsOf(state);
    const hasSeries = await getSpuList();
    return (await refresh(inputsBefore)) && hasSeries;
  }

  function selectModel(seriesIndex: number, modelIndex: number) {
    showModel(seriesIndex, modelIndex);
    return refresh();
  }

  function changeCategory(index: number) {
    if (index !== state.categoryCurrent) void selectModel(index, 0);
  }

  function changeTypeCurrent(index: number) {
    if (index !== state.typeCurrent) void selectModel(state.categoryCurrent, index);
  }

  return {
    ...toRefs(state),
    series,
    model,
    chosen,
    customDetail: computed(() => options.value.map(entryOf)),
    totalPrice: computed(() => priceOf([{ price: model.value?.basePrice }, ...options.value])),
    getDataList,
    selectModel,
    changeCategory,
    changeTypeCurrent,
    getNavName: () => translate(privateMoldLabels[state.privateMoldNav]),
  };
});

export type CustomizationStore = ReturnType<typeof customizationStore>;
