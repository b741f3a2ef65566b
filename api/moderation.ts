/*
 * Declares a text check, which changes nothing, and the recording of a violation, which may safely
 * be repeated.
 */
import { type Data, post } from "./operation";

export const moderationApi = {
  checkSensitiveText: post("/api/sensitive/check", "reads")
    .takes<{ text: string }>()
    .answers<Data<{ containsSensitive: boolean; errorText: string }>>(),
  recordViolation: post("/api/violation/record", "repeatable").takes<{ violationContent: string }>(),
};
