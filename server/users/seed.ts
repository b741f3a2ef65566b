import type { User } from "./types";

const names = [
  "林间听雨",
  "Mira Solen",
  "阿澈",
  "Jonas Fjell",
  "南枝",
  "Elio Brandt",
  "一苇",
  "Saoirse Lynn",
  "柏舟",
  "Noor Adani",
  "小满",
  "Theo Marsh",
  "鹿鸣",
  "Ines Corval",
  "沉砂",
  "Ada Quill",
];

/** The people whose music is there from the start. They have no password, so nobody can log in as one. */
export const people: User[] = names.map((nickName, index) => ({
  userId: 101 + index,
  nickName,
  avatar: `/media/avatars/${101 + index}.png`,
  sex: index % 2 ? "1" : "0",
  phonenumber: "",
  phoneCode: "",
  email: "",
  status: "0",
}));

/** The panel's default user. Seeds give this user follows, orders and the like, so that the example addresses show something. */
export const exampleUser: User = {
  userId: 100,
  nickName: "Robin Vale",
  avatar: "/media/avatars/100.png",
  sex: "0",
  phonenumber: "13800000001",
  phoneCode: "+86",
  email: "",
  status: "0",
};
