import type { HttpBindings } from "@hono/node-server";
import { RESPONSE_ALREADY_SENT } from "@hono/node-server/utils/response";
import type { Operation } from "@api/operation";
import type { Call } from "../core/operation";
import { identityOf } from "../core/repeats";
import { controls } from "./controls";

const lost = new Set<string>();

/** Whether to lose the answer to this call: the first one to each change, so that a repeat gets through. */
export function losesAnswer(operation: Operation, call: Call): boolean {
  if (!controls.loseAnswers) lost.clear();
  if (!controls.loseAnswers || operation.repeatOf(call.body) === "reads") return false;
  const identity = identityOf(operation, call);
  const isFirst = !lost.has(identity);
  lost.add(identity);
  return isFirst;
}

/** Ends the connection within the body. A browser that hasn't seen the headers sends the call again by itself. */
export function cutAnswer({ outgoing }: HttpBindings) {
  outgoing.writeHead(200, { "Content-Type": "application/json", "Content-Length": 1000 });
  outgoing.write("{", () => outgoing.destroy());
  return RESPONSE_ALREADY_SENT;
}
