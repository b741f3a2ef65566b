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
  /** Opens the system's settings of this app. */
  openSettings(): void;
}

export const permissions = definePort<Permissions>("permissions", {
  request: async () => 1,
  openSettings: () => undefined,
});
