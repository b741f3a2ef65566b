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

/** Asks for several Android permissions, one after the other, also after a refusal. Returns whether all are granted. */
export async function requestPermissions(names: string[]): Promise<boolean> {
  const answers: PermissionAnswer[] = [];
  for (const name of names) answers.push(await permissions.use().request(name));
  return answers.every((answer) => answer === 1);
}
