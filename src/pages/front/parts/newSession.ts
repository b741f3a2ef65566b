import { closePages, currentPages, switchTab } from "@/kit/pages";
import { homeTab } from "@/routes";
import { repromptCustomShareAfterLogin } from "@/services/shares/customShares";

/** Closes the login page and the pages above it. If it is the lowest page, opens the landing tab. */
export async function closeLoginPage(pageUrl = "") {
  const pages = currentPages();
  const position = pages.findLastIndex(({ route }) => route === "pages/front/login");
  // A slow login may end when the user has left the page already.
  if (position < 0) return;
  if (pageUrl === "mine") await switchTab("/pages/personal-info/personal-info");
  else if (position === 0) await switchTab(homeTab);
  else await closePages(pages.length - position);
}

/** Returns to the page that the user was on before the login. */
export async function leaveAfterLogin(pageUrl: string) {
  await closeLoginPage(pageUrl);
  repromptCustomShareAfterLogin();
}
