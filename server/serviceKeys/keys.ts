import { randomBytes } from "node:crypto";

const key = () => randomBytes(24).toString("base64url");

/** The keys of the outside services. They are made anew at each start, so that none is ever written down. */
export const serviceKeys = { chat: key(), videoAi: key() };
