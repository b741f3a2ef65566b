import { type SignUpForm, newsApi } from "@api/news";
import type { Id } from "@api/operation";
import { callsOf } from "./calls";

const calls = callsOf(newsApi);

export const { getTabsList, getNewsList, getProjectList, getTopicStatusDict, addFollowProject, checkFollow, checkFollowProject } = calls;
/** The id travels in the path and in the body. */
export const addFollow = ({ id }: { id: Id }) => calls.addFollow({ topicId: id, id });
export const addForm = (form: SignUpForm) => calls.addForm(form);
