/*
 * Offers the feedback call, built from its API description.
 */
import { feedbackApi } from "@api/feedback";
import { callsOf } from "./calls";

export const { sendFeedback } = callsOf(feedbackApi);
