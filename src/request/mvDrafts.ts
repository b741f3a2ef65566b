import { mvDraftsApi } from "@api/mvDrafts";
import type { Id } from "@api/operation";
import { callsOf } from "./calls";

const calls = callsOf(mvDraftsApi);

export const { saveMvDraft, getMvDraftsByUser } = calls;
export const getMvDraft = (id: Id) => calls.getMvDraft({ id });

export const deleteMvDraft = (id: number) =>
  calls.deleteMvDraft(
    { id },
    {
      async findOut() {
        const { data } = await getMvDraftsByUser();
        return data?.some((draft) => draft.id === id) ? undefined : {};
      },
    },
  );
