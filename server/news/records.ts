/*
 * Turns the seed articles into entries with an id and a type, and sets up the stores for follows
 * and sign-ups. The seed lists carry neither field; both are added once, when the module loads. A
 * sign-up then refers to its entry by id alone, so an id that shifts would attach old sign-ups to
 * another article.
 */
import { type SignUpForm, projectTypes, topicTypes } from "@api/news";
import { marks } from "../core/marks";
import { collection } from "../core/records";
import { charity, contests, salons } from "./seed/events";
import { exhibitions } from "./seed/exhibitions";
import { customWorks, giftBoxes } from "./seed/products";
import { dealerships, tenders } from "./seed/trade";
import type { Article } from "./types";

export type Entry = Article & { id: number; type: number };

/** An id follows from the article's place in its list, so new articles go to the end. */
const numbered = (type: number, articles: Article[]): Entry[] =>
  articles.map((article, index) => ({ ...article, type, id: type * 100 + index + 1 }));

/**
 * The hundreds of an id come from the type and the rest from the place in one list: the second
 * contest has index 1 and gets topicTypes.contest * 100 + 2. A list has room for 100 articles,
 * since the 101st would get type * 100 + 101, which is the first id of the next higher type
 * number.
 */
export const topics = [
  ...numbered(topicTypes.exhibition, exhibitions),
  ...numbered(topicTypes.giftBox, giftBoxes),
  ...numbered(topicTypes.contest, contests),
  ...numbered(topicTypes.salon, salons),
  ...numbered(topicTypes.custom, customWorks),
  ...numbered(topicTypes.authorization, dealerships),
  ...numbered(topicTypes.charity, charity),
];
export const projects = numbered(projectTypes.tender, tenders);

export const followedTopics = marks<number>("followedTopics");
export const followedProjects = marks<number>("followedProjects");

/**
 * A field added to the form type stays out of this record until its name is listed here, while
 * renaming one of the six there stops this line from compiling.
 */
type SignUp = Pick<SignUpForm, "name" | "phone" | "email" | "company" | "region" | "profession"> & {
  signUpId: number;
  userId: number;
  /** Topics and projects have no id in common. */
  entryId: number;
};

export const signUps = collection<SignUp>("newsSignUps", "signUpId");
