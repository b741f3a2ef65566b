import { closePages, currentPages, replacePage, switchTab } from "@/kit/pages";
import { buildUrl } from "@/kit/url";
import { homeTab } from "@/routes";
import { logInAs } from "./server";

const isLoginPage = (route: string) => route.startsWith("pages/front/");

/** Loads the page in front anew, with the same address. */
export function reopenPage() {
  const { route, query } = currentPages().at(-1)!;
  return replacePage(buildUrl(`/${route}`, query));
}

/** Logs in as somebody and shows it: the login page closes, any other page loads anew. */
export async function logInAndShow(user: string) {
  await logInAs(user);
  const pages = currentPages();
  const others = pages.findLastIndex(({ route }) => !isLoginPage(route)) + 1;
  if (others === 0) return switchTab(homeTab);
  if (others < pages.length) return closePages(pages.length - others);
  // What its opener has sent would be missing.
  const { openerData } = await import("./openerData");
  if (pages.length > 1 && openerData[pages.at(-1)!.route]) return closePages();
  return reopenPage();
}
