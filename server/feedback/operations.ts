import { isEqual, omit } from "es-toolkit";
import { type Feedback, feedbackApi, longestFeedback, mostScreenshots } from "@api/feedback";
import { implement } from "../core/implement";
import { ownFile, refuse, text } from "../core/operation";
import { collection } from "../core/records";

export const messages = collection<Feedback & { feedbackId: number; userId: number; at: number }>("feedback", "feedbackId");

/** Suggestions and complaints, kept for the operators. */
export const feedbackOperations = implement(feedbackApi, {
  sendFeedback: (call) => {
    const { userId } = call.requireUser();
    const { body } = call;
    const content = text(body.content, longestFeedback).trim();
    const images = [body.images].flat().map(ownFile).filter(Boolean).slice(0, mostScreenshots);
    const contactInfo = text(body.contactInfo, 30);
    if (!content || !contactInfo || images.length === 0) refuse("Please fill in all fields", "请填写完整信息", call);
    const type = body.type === "1" ? "1" : "2";
    const message = { userId, type, content, images, contactInfo, phoneCode: text(body.phoneCode, 6) };
    // Nobody can see whether a message has arrived, so users send it again when the answer is lost.
    if (!messages.find((earlier) => isEqual(omit(earlier, ["feedbackId", "at"]), message))) messages.add({ ...message, at: Date.now() });
  },
});
