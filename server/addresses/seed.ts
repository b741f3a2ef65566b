/*
 * Supplies the two addresses that the collection starts with, both owned by the example user. The
 * first also takes its name and phone from that user, so a change there shows up here.
 */
import { exampleUser } from "../users/seed";
import type { Address } from "./types";

const { userId, nickName, phonenumber, phoneCode } = exampleUser;

/**
 * One entry is marked as default, in keeping with the rule that a user has at most one. The
 * address tests count on these ids, their order and the marks.
 */
export const seededAddresses: Address[] = [
  {
    addId: 1,
    userId,
    recipientName: nickName,
    phone: phonenumber,
    phoneCode,
    province: "上海市",
    city: "上海市",
    district: "徐汇区",
    street: "梧桐里 18 号 302 室",
    isDefault: 1,
  },
  {
    addId: 2,
    userId,
    recipientName: "林晚",
    phone: "13800000002",
    phoneCode,
    province: "浙江省",
    city: "杭州市",
    district: "西湖区",
    street: "听松路 7 号 2 幢 501",
    isDefault: 0,
  },
];
