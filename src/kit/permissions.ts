import { definePort } from "./port";

/** 1: granted. -1: refused for good. Any other value: refused this time. */
type PermissionAnswer = number;

interface Explanation {
  title: string;
  content: string;
}

interface Permissions {
  /** Asks for one Android permission, such as "android.permission.CAMERA". */
  request(permission: string, explanation?: Explanation): Promise<PermissionAnswer>;
  /** iOS: the answer that the user has given, without asking. 0 while there is none. */
  stateOf?(permission: string): PermissionAnswer;
  /** Opens the system's settings of this app. */
  openSettings(): void;
}

export const permissions = definePort<Permissions>("permissions", {
  request: async () => 1,
  openSettings: () => undefined,
});

/** Asks for several Android permissions, one after the other, and sorts them by their answers. */
export async function requestPermissions(names: string[]) {
  const result = { granted: [] as string[], deniedPresent: [] as string[], deniedAlways: [] as string[] };
  for (const name of names) {
    const answer = await permissions.use().request(name);
    result[answer === 1 ? "granted" : answer === -1 ? "deniedAlways" : "deniedPresent"].push(name);
  }
  return result;
}
