import DOMPurify, { type Config } from "dompurify";
import { isOwnFile } from "@/request/ownFiles";

const config: Config = {
  USE_PROFILES: { html: true },
  FORBID_TAGS: ["style", "form", "input", "button", "area", "audio", "video"],
  FORBID_ATTR: ["id", "class", "name"],
};

/** Keeps the formatting and removes scripts, forms and players. */
export const sanitizeHtml = (html: string) => DOMPurify.sanitize(html, config);

const userPurifier = DOMPurify(window);
userPurifier.addHook("uponSanitizeAttribute", (_element, attribute) => {
  const { attrName, attrValue } = attribute;
  if (attrName === "src") attribute.keepAttr = isOwnFile(attrValue);
  // A backslash can hide the name of a CSS function.
  if (attrName === "style") attribute.keepAttr = !/url|src|image|\\/i.test(attrValue);
});

/** The same for what a user has written, which may show pictures from the app's own servers only. */
export const sanitizeUserHtml = (html: string) =>
  userPurifier.sanitize(html, { ...config, FORBID_ATTR: [...config.FORBID_ATTR!, "srcset", "background", "poster"] });
