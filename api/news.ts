import { type Data, type Id, type Paging, type Rows, get, post } from "./operation";

export const topicTypes = { giftBox: 2, contest: 3, salon: 4, custom: 6, charity: 7, exhibition: 10, authorization: 11 } as const;
export const projectTypes = { crowdfunding: -1, tender: 1 } as const;

/** The `msg` of a refused second follow holds these words, in every language. */
export const alreadyFollowedMark = "已经关注过";

/** A tab of the news page. */
export interface NewsTabType {
  /** The Chinese label. */
  typeName: string;
  /** The label in every other language. */
  typeDesc: string;
  /** One of `topicTypes` or `projectTypes`, as text. */
  typeValue: string;
  /** The tab is shown when this is a number other than 0. */
  typeIcon: string;
}

/** A topic, with `topicId` and `type`, or a project, with `projectId` and `projectType`. */
export interface NewsItem {
  topicId?: number;
  type?: Id;
  projectId?: number;
  projectType?: Id;
  /** When it is there, a follow sends it in place of the two ids above. */
  id?: number;
  title?: string;
  description?: string;
  /** HTML. Its picture paths begin with "/prod-api", which stands for `assetBaseUrl`. */
  content?: string;
  createdTime?: string;
  /** A project's may be a time in ms. */
  endTime?: string | number;
  /** The three pictures are web addresses, or paths below `assetBaseUrl`. */
  coverUrl?: string;
  coverImg?: string;
  thumbnail?: string;
  /** A `dictValue` of the status dictionary. */
  status?: Id;
  targetParticipants?: number;
  participantCount?: number;
}

export interface TopicStatus {
  dictLabel: string;
  dictValue: Id;
}

export interface SignUpForm {
  name: string;
  phone: string;
  email: string;
  address: string;
  company: string;
  region: string;
  profession: string;
  status: "pending";
  topicId: number | null;
  projectId: number | null;
  type: "competition" | "tender" | "campaign" | "license" | "salon" | null;
}

export const newsApi = {
  getTabsList: get("/api/topic/getOfficialType", "reads").takes<Paging>().answers<Rows<NewsTabType>>(),
  getNewsList: post("/api/topic/list", "reads").takes<Paging & { type: number }>().answers<Rows<NewsItem>>(),
  getProjectList: get("/system/project/list", "reads").takes<Paging & { projectType: number }>().answers<Rows<NewsItem>>(),
  getTopicStatusDict: get("/system/dict/data/type/topic_status", "reads").answers<Data<TopicStatus[]>>(),

  addFollow: post("/system/userFollowTopic/follow/0/:topicId/true", "repeatable").takes<{ id: Id }>(),
  addFollowProject: post("/system/userproject", "repeatable").takes<{ projectId: Id }>(),
  checkFollow: get("/system/userFollowTopic/checkFollow/:id", "reads").answers<Data<boolean>>(),
  checkFollowProject: get("/system/userproject/checkParticipation/:id", "reads").answers<Data<boolean>>(),

  /** Signing up again corrects the details. */
  addForm: post("/system/universalform", "repeatable").takes<SignUpForm>(),
};
