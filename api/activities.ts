import { type Paging, type Rows, get, post } from "./operation";

/** An event with a prize draw. */
export interface Activity {
  activityId: number;
  activityName: string;
  description: string;
  coverImage: string;
  startTime: string;
  endTime: string;
  /** In Chinese: not started, running or ended. */
  statusStr: string;
}

export const activitiesApi = {
  getActivityList: get("/activity/list").takes<Paging>().answers<Rows<Activity>>(),
  /** Checks the user in at an event, which earns a code for its draw. */
  getVenueCode: post("/activity/venue/:activityId/getCode"),
};
