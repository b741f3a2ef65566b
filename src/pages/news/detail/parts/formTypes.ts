/*
 * Describes the topics and projects that have a sign-up form: their texts, the type sent to the
 * server, and a field that only some forms show. The form and its page look an entry up by the
 * numeric type.
 */
import { type SignUpForm, projectTypes, topicTypes } from "@api/news";
import type { Id } from "@api/operation";
import type { MessageKey } from "@/locale";

/** A kind of topic or project that users can sign up for. */
interface FormType {
  type: number;
  button: MessageKey;
  title: MessageKey;
  typeParam: SignUpForm["type"];
  isProject?: boolean;
  extraField?: { name: "profession" | "company"; label: MessageKey };
}

const formTypes: FormType[] = [
  {
    type: topicTypes.contest,
    button: "news.signUpNow",
    title: "news.contestWithPrizes",
    typeParam: "competition",
    extraField: { name: "profession", label: "news.occupation" },
  },
  { type: topicTypes.salon, button: "news.signUpNow", title: "news.offlineSalon", typeParam: "salon" },
  { type: topicTypes.authorization, button: "news.signUpNow", title: "news.authorizedDistribution", typeParam: "license" },
  {
    type: projectTypes.crowdfunding,
    button: "news.crowdfundNow",
    title: "news.crowdfundingMarketing",
    typeParam: "campaign",
    isProject: true,
  },
  {
    type: projectTypes.tender,
    button: "news.bidNow",
    title: "news.microBidding",
    typeParam: "tender",
    isProject: true,
    extraField: { name: "company", label: "news.companyName" },
  },
];

/**
 * `Number` lets a type from the route match, so "1" finds the tender entry. A missing type becomes
 * NaN, which equals nothing, and gives undefined. Topics and projects share the list, and the
 * first match wins.
 */
export const findFormType = (type?: Id) => formTypes.find((each) => each.type === Number(type));
