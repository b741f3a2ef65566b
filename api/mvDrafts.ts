import { type Data, type Id, get, post } from "./operation";

export interface MvDraft {
  id: number;
  songId: number;
  /** JSON text of the storyboard. */
  content: string;
  updateTime: string;
}

export const mvDraftsApi = {
  /** Without `id` it creates a draft. */
  saveMvDraft: post("/system/song/saveMvHistory").takes<{ id?: number; songId: Id; content: string }>().answers<Data<MvDraft>>(),
  getMvDraft: get("/system/song/getMvHistory/:id").answers<Data<MvDraft>>(),
  getMvDraftsByUser: get("/system/song/getMvHistoryByUserId").answers<Data<MvDraft[]>>(),
  deleteMvDraft: post("/system/song/deleteMvHistory").takes<{ id: Id }>(),
};
