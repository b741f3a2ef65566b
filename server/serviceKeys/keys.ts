import { randomBytes } from "node:crypto";

const key = () => randomBytes(24).toString("base64url");

/** The keys of the outside services. They are generated at each start and never stored. */
export const serviceKeys = { chat: key(), videoAi: key() };
