import { post } from "./operation";

export const longestFeedback = 1000;
export const mostScreenshots = 6;

export interface Feedback {
  /** "1": a suggestion or a problem. "2": a complaint. */
  type: string;
  content: string;
  /** The addresses of the uploaded screenshots. */
  images: string[];
  /** The phone number to reply to. */
  contactInfo: string;
  phoneCode: string;
}

export const feedbackApi = {
  sendFeedback: post("/system/feedback", "once").takes<Feedback>(),
};
