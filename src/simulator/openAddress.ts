import { openPage } from "@/kit/pages";
import { parseUrl } from "@/kit/url";

/** The data comes from the server, which the panel may have set to fail. The page then opens without it. */
async function openerEvents(route: string) {
  try {
    return await (await import("./openerData")).openerData[route]?.();
  } catch (error) {
    console.warn(`[simulator] no example data for ${route}`, error);
    return undefined;
  }
}

/** Opens a page from the panel or the console. With "example=1" in the address, it also plays the page's opener. */
export async function openAddress(...[address, animation]: Parameters<typeof openPage>) {
  const { route, query } = parseUrl(address);
  const events = query.example ? await openerEvents(route) : undefined;
  // The benchmark times the page from here.
  performance.mark("opening");
  const channel = await openPage(address, animation);
  for (const [event, data] of Object.entries(events ?? {})) channel?.emit(event as never, data as never);
  return channel;
}
