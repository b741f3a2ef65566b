import { defineStore } from "pinia";
import { computed, onScopeDispose, reactive, toRefs } from "vue";
import { events } from "@/events";
import type { PickedMedia } from "@/kit/media";
import { translate } from "@/locale";
import { settings } from "@/settings";
import { styles } from "./styles";

export interface DrawingJobCard {
  uuid: string;
  title: string;
  desc: string;
}

/** As the upload field keeps it. */
type ReferenceImage = PickedMedia & { status?: "uploading" | "success" };

export const emptyTextForm = () => ({ tiTextValue: "", tiAspectRatio: "1:1" });
export const emptyImageForm = () => ({ referenceImage: [] as ReferenceImage[], styleValue: 1 });

const initialState = () => ({
  /** The drawing page's tab: 0 text to image, 1 image to image. */
  currentModeIndex: 0,
  ...emptyTextForm(),
  ...emptyImageForm(),
  /** The jobs that haven't ended. */
  drawingData: [] as DrawingJobCard[],
  /** Disables the submit buttons of both tabs. */
  btnDisabled: false,
});

/** What the drawing pages share. It outlives them, but not a restart. */
export const drawingStore = defineStore("drawing", () => {
  const state = reactive(initialState());

  const styleList = computed(() =>
    styles.map(({ value, title, sample, prompt }) => ({
      title: translate(title),
      image: `${settings.assetBaseUrl}/upload/new-ui3/${sample}.png`,
      value,
      prompt,
    })),
  );

  // Like the song forms, it waits for a user whose session has only expired.
  onScopeDispose(events.on("creationsForgotten", () => Object.assign(state, initialState())));

  return { ...toRefs(state), styleList };
});
