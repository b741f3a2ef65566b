/*
 * Sends the calls for news, topics and projects; after a lost answer, a follow is confirmed by
 * asking whether the user follows now.
 */
import { type SignUpForm, newsApi } from "@api/news";
import type { Id } from "@api/operation";
import { callsOf, look } from "./calls";

const calls = callsOf(newsApi);

export const { getTabsList, getNewsList, getProjectList, getTopicStatusDict, checkFollow, checkFollowProject } = calls;
/** The id travels in the path and in the body. */
export const addFollow = ({ id }: { id: Id }) =>
  calls.addFollow({ topicId: id, id }, { findOut: async () => (await checkFollow({ id }, look)).data });
/**
 * The check takes the project's id as `id`, while the follow itself sends it as `projectId`.
 */
export const addFollowProject = ({ projectId }: { projectId: Id }) =>
  calls.addFollowProject({ projectId }, { findOut: async () => (await checkFollowProject({ id: projectId }, look)).data });
export const addForm = (form: SignUpForm) => calls.addForm(form);
