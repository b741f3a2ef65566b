import { createHash } from "node:crypto";
import type { Operation } from "@api/operation";
import { type Call, Refusal } from "./operation";
import { unsavedNotes } from "./records";

/** In ms. */
const remembered = 60_000;

/** Not saved, since some hold tokens. */
const answers = unsavedNotes<string, { reply: object | void; until: number }>();

/** The same for a repeated call. A hash, since bodies hold passwords and codes. */
export function identityOf({ method, path }: Operation, { visitor, params, query, body }: Call): string {
  const identity = JSON.stringify([visitor?.userId, method, path, params, query, body]);
  return createHash("sha256").update(identity).digest("base64");
}

function remember(identity: string, reply: object | void) {
  for (const [other, { until }] of answers) if (until <= Date.now()) answers.delete(other);
  answers.set(identity, { reply, until: Date.now() + remembered });
}

/**
 * Answers a call whose reply got lost: its repeat would be refused, since the work is done, and gets the first answer instead.
 * The handler judges first, because the same call may have real work to do again: a speaker is unbound, bound and unbound.
 */
export async function answerRepeats(operation: Operation, call: Call, handle: () => object | void | Promise<object | void>) {
  if (operation.repeatOf(call.body) !== "remembered") return handle();
  const identity = identityOf(operation, call);
  try {
    const reply = await handle();
    remember(identity, reply);
    return reply;
  } catch (error) {
    const first = answers.get(identity);
    if (error instanceof Refusal && first && first.until > Date.now()) return first.reply;
    throw error;
  }
}
