import { randomBytes } from "node:crypto";

const hex = () => randomBytes(16).toString("hex");

/** The keys of the outside services. They are generated at each start and never stored. */
export const serviceKeys = {
  songs: `sk-${hex()}`,
  chat: `sk-${hex()}`,
  /** For an app that hasn't got `chat` from the app server yet. */
  defaultChat: `sk-${hex()}`,
  pictures: { host: "pictures.vornel.example", secretId: `PICT${hex()}`, secretKey: hex() },
  videoAi: hex(),
};
