import { delay } from "es-toolkit";
import { runJob } from "./jobs";

const retries = 3;
/** In ms. */
const retryPause = 1000;

async function runCoverJob(text: string, isWanted: () => boolean) {
  const prompt = `9:16竖屏比例，无任何文字，无任何品牌标识，${text}`;
  const result = await runJob("textToImage", { prompt, size: "720:1280", revise: 0, logo_add: 0 }, { isWanted });
  return result?.ResultImage?.find((address) => address?.trim());
}

/** Has a song's cover drawn. Resolves with its address, or with undefined when four jobs have failed or it is no longer wanted. */
export async function drawCover(text: string, isWanted: () => boolean): Promise<string | undefined> {
  for (let attempt = 0; isWanted(); attempt += 1) {
    const address = await runCoverJob(text, isWanted);
    if (address || attempt === retries) return address;
    await delay(retryPause);
  }
  return undefined;
}
