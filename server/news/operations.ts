/*
 * Serves the topics and projects of the news pages, and records follows and sign-ups. Entries hold
 * their dates as day offsets from today, so dates and states are worked out anew on each request.
 * Lists are filtered by type, sorted and paged, and only then are the rows built from commonFields
 * and picturesOf. Following and signing up both look the entry up with findEntry before they write
 * anything.
 */
import dayjs from "dayjs";
import { mapValues } from "es-toolkit";
import { alreadyFollowedMark, newsApi, projectTypes, topicTypes } from "@api/news";
import { implement } from "../core/implement";
import { type Call, type Wording, localized, page, refuse, text } from "../core/operation";
import { timeText } from "../core/times";
import { type Entry, followedProjects, followedTopics, projects, signUps, topics } from "./records";

/**
 * The tabs are sent in this order. Topic and project types share the one typeValue, so their
 * numbers must not overlap.
 */
const tabs: [type: number, ...label: Wording][] = [
  [topicTypes.exhibition, "Exhibitions", "艺术展览"],
  [topicTypes.giftBox, "Gift Boxes", "臻选礼盒"],
  [topicTypes.contest, "Contests", "有奖大赛"],
  [topicTypes.salon, "Salons", "线下沙龙"],
  [topicTypes.custom, "Bespoke", "专属定制"],
  [topicTypes.authorization, "Dealerships", "授权分销"],
  [projectTypes.crowdfunding, "Crowdfunding", "众筹营销"],
  [projectTypes.tender, "Tenders", "微竞标"],
  [topicTypes.charity, "Charity", "爱心公益"],
];

/**
 * addForm compares these objects by identity, so stateOf must return them and not copies.
 */
const states = {
  open: { value: 1, label: ["Open", "进行中"] },
  closing: { value: 2, label: ["Last days", "即将截止"] },
  ended: { value: 3, label: ["Ended", "已结束"] },
} satisfies Record<string, { value: number; label: Wording }>;

/**
 * Takes midnight of the day first, so the result doesn't depend on the current time: with -2 and
 * 10 it is ten o'clock on the day before yesterday.
 */
const inDays = (days: number, hour: number) => dayjs().add(days, "day").startOf("day").hour(hour);
const endOf = (days: number) => inDays(days, 18);

/**
 * An entry without an end counts as Infinity and stays open; the test for 0 or less keeps that
 * value away from dayjs. An end of 0 is "closing" until 18:00 today and "ended" after it, -1 has
 * ended, 7 is "closing" and 8 is "open".
 */
function stateOf({ days: [, ends = Infinity] }: Entry) {
  if (ends <= 0 && endOf(ends).isBefore()) return states.ended;
  return ends <= 7 ? states.closing : states.open;
}

/** The square picture of the card, the wide one of the page, and one more for the text. */
function picturesOf({ picture }: Entry) {
  // A name ending in "front" or "evening" gets its "close" variant in the text. A name with
  // neither word shows the card's picture again.
  if (typeof picture === "string") {
    return { card: `/${picture}.png`, cover: `/${picture}-wide.png`, inText: `/${picture.replace(/front|evening/, "close")}.png` };
  }
  // For picture 3 these are "/news/3.png", "/photos/news-wide-3.png" and "/banners/news-33.png".
  return { card: `/news/${picture}.png`, cover: `/photos/news-wide-${picture}.png`, inText: `/banners/news-${picture + 30}.png` };
}

function commonFields(entry: Entry, call: Call) {
  const { cover, inText } = picturesOf(entry);
  // The first paragraph is split off so that the picture can stand between it and the rest.
  const [first, ...rest] = entry.paragraphs.map((paragraph) => `<p>${localized(...paragraph, call)}</p>`);
  const [published, ends] = entry.days;
  return {
    title: localized(...entry.title, call),
    description: localized(...entry.description, call),
    content: [first, `<img src="/prod-api${inText}" alt="">`, ...rest].join(""),
    coverImg: cover,
    createdTime: timeText(inDays(published, 10)),
    endTime: ends === undefined ? undefined : timeText(endOf(ends)),
    status: stateOf(entry).value,
  };
}

/**
 * filter returns a new array, so sorting leaves the shared list alone. A larger offset is a later
 * day: -2 comes before -10.
 */
const newestOfType = (entries: Entry[], type: unknown) =>
  entries.filter((entry) => entry.type === Number(type)).sort((a, b) => b.days[0] - a.days[0]);

/**
 * refuse doesn't return, so callers can rely on having an entry.
 */
const findEntry = (entries: Entry[], id: unknown, call: Call) =>
  entries.find((entry) => entry.id === Number(id)) ?? refuse("This content isn't available", "内容不存在", call);

/**
 * The user is required first, so a visitor is asked to log in even for an unknown id. A second
 * follow is refused, not ignored, with the mark in both languages' messages.
 */
function follow(follows: typeof followedTopics, entries: Entry[], id: unknown, call: Call) {
  const { userId } = call.requireUser();
  const entry = findEntry(entries, id, call);
  if (follows.has(userId, entry.id)) refuse(`You follow this already (${alreadyFollowedMark})`, `您${alreadyFollowedMark}了`, call);
  follows.set(userId, entry.id);
}

/** The brand's topics and projects, who follows them, and who has signed up. */
export const newsOperations = implement(newsApi, {
  getTabsList: ({ query }) =>
    page(
      tabs.map(([type, typeDesc, typeName]) => ({ typeName, typeDesc, typeValue: String(type), typeIcon: "1" })),
      query,
    ),

  getNewsList: (call) => {
    // The paging values come from a JSON body here and may be numbers; they are made strings, as
    // in a query.
    const { rows, total } = page(newestOfType(topics, call.body.type), mapValues(call.body, String));
    return {
      total,
      rows: rows.map((topic) => ({ ...commonFields(topic, call), topicId: topic.id, type: topic.type, coverUrl: picturesOf(topic).card })),
    };
  },

  // bids holds a starting count and a target. With bids of [12, 30] and two sign-ups, the row
  // shows 14 of 30.
  getProjectList: (call) => {
    const { rows, total } = page(newestOfType(projects, call.query.projectType), call.query);
    return {
      total,
      rows: rows.map((project) => ({
        ...commonFields(project, call),
        projectId: project.id,
        projectType: project.type,
        thumbnail: picturesOf(project).card,
        participantCount: (project.bids?.[0] ?? 0) + signUps.filter(({ entryId }) => entryId === project.id).length,
        targetParticipants: project.bids?.[1],
      })),
    };
  },

  // Built from the same states as each row's status, so every status sent has a label.
  getTopicStatusDict: (call) => ({
    data: Object.values(states).map(({ value, label }) => ({ dictLabel: localized(...label, call), dictValue: String(value) })),
  }),

  addFollow: (call) => follow(followedTopics, topics, call.params.topicId, call),
  addFollowProject: (call) => follow(followedProjects, projects, call.body.projectId, call),
  checkFollow: ({ visitor, params }) => ({ data: followedTopics.has(visitor?.userId, Number(params.id)) }),
  checkFollowProject: ({ visitor, params }) => ({ data: followedProjects.has(visitor?.userId, Number(params.id)) }),

  addForm: (call) => {
    const { userId } = call.requireUser();
    const { topicId, projectId, name, phone, email, company, region, profession } = call.body;
    // projectId wins when both ids are sent; topicId is only read without it.
    const entry = projectId ? findEntry(projects, projectId, call) : findEntry(topics, topicId, call);
    if (stateOf(entry) === states.ended) refuse("The sign-up has closed", "报名已截止", call);
    // Trimming makes a name of spaces empty, so the next check refuses it.
    const details = mapValues({ name, phone, email, company, region, profession }, (value) => text(value, 100).trim());
    if (!details.name || !details.phone) refuse("Enter your name and phone number", "请填写姓名和联系电话", call);
    // Signing up again corrects the details.
    const earlier = signUps.find((signUp) => signUp.userId === userId && signUp.entryId === entry.id);
    // One sign-up per user and entry keeps participantCount from rising twice. Only entryId is
    // stored, so topics and projects must not share ids.
    if (earlier) signUps.update(earlier.signUpId, details);
    else signUps.add({ ...details, userId, entryId: entry.id });
  },
});
