import type { User } from "./records";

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
