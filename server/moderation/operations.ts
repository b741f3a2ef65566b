import { moderationApi } from "@api/moderation";
import { implement } from "../core/implement";
import { collection } from "../core/records";
import { restrictedTermsIn } from "./terms";

/** Caps the collection: anybody may report without limit. */
const mostViolations = 1000;
const violations = collection<{ violationId: number; userId?: number; content: string; at: number }>("violations", "violationId");

/** Moderation of what users write, and the record of what was refused. */
export const moderationOperations = implement(moderationApi, {
  checkSensitiveText: ({ body }) => {
    const found = restrictedTermsIn(String(body.text ?? ""));
    return { data: { containsSensitive: found.length > 0, errorText: found.join(", ") } };
  },
  recordViolation: ({ visitor, body }) => {
    violations.add({ userId: visitor?.userId, content: String(body.violationContent ?? "").slice(0, 500), at: Date.now() });
    violations.keepNewest(mostViolations);
  },
});
