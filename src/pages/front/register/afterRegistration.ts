import { closePages, replacePage, switchTab } from "@/kit/pages";
import { pageUrl } from "@/kit/pageTypes";
import { getActivityList, getVenueCode } from "@/request/activities";
import { homeTab } from "@/routes";
import { closeLoginPage } from "../parts/newSession";

export interface RegistrationReason {
  /** The event whose page opened the registration. */
  activityId?: string;
  /** A friend's code. */
  invite?: string;
}

/** Errors are ignored: without an event there is still the landing tab. */
const currentActivity = () =>
  getActivityList({ pageSize: 1 }).then(
    ({ rows }) => rows[0]?.activityId,
    () => undefined,
  );

/** Navigates after a registration: to the event that the user came for, else to the landing tab. */
export async function leaveAfterRegistration({ activityId, invite }: RegistrationReason, isOnTop: () => boolean) {
  // The event's page offers the check-in again.
  if (activityId) await getVenueCode(activityId).catch(() => undefined);
  const invitedTo = !activityId && invite ? await currentActivity() : undefined;
  // If the user has gone back meanwhile, only close the login page.
  if (!isOnTop()) await closeLoginPage();
  else if (activityId) await closePages();
  else if (invitedTo) await replacePage(pageUrl("pages/activity/lottery-code", { activityId: invitedTo }));
  else await switchTab(homeTab);
}
