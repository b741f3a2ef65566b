import { closePages, currentPages, switchTab } from "@/kit/pages";
import type { Tokens } from "@api/session";
import { getUserProfile } from "@/request/users";
import { homeTab } from "@/routes";
import { repromptCustomShareAfterLogin } from "@/services/shares/customShares";
import { storage } from "@/storage";

/** Keeps the tokens of a login or a registration. */
export function keepTokens({ access_token, refresh_token }: Partial<Tokens>) {
  if (refresh_token) storage.set("refresh_token", refresh_token);
  if (access_token) storage.set("userInfo", access_token);
}

/** Fetches and stores the user's id, which is what makes the app logged in. */
export async function keepUserId(): Promise<boolean> {
  const { data } = await getUserProfile();
  if (data?.userId) storage.set("user-id", data.userId);
  return Boolean(data?.userId);
}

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
