export interface User {
  userId: number;
  nickName: string;
  avatar: string;
  sex: string;
  phonenumber: string;
  phoneCode: string;
  email: string;
  /** "0": active. "2": wants to be deleted. */
  status: string;
  /** When the requested deletion is due, in ms since 1970. */
  deleteAt?: number;
  userPreferences?: string;
  /** Salt and hash; people who only ever use codes have none. */
  password?: string;
  /** The user's third-party logins, as "google:<id>". */
  signIns?: string[];
}
