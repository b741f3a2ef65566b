import { expect, it } from "vitest";
import { standInSettings } from "../server/standIn/settings";
import { checkSettings, pageWithSettings } from "./settings";

it("makes paths absolute, and leaves addresses and texts as they are", () => {
  const supplied = { ...standInSettings, assetBaseUrl: "https://cdn.example/app", customShareScrambleKey: "/key" };
  expect(checkSettings(supplied, "https://app.example")).toMatchObject({
    baseUrl: "https://app.example/prod-api",
    assetBaseUrl: "https://cdn.example/app",
    customShareScrambleKey: "/key",
  });
});

it.each([
  ["baseUrl", undefined, "is missing"],
  ["baseUrl", "api.example/prod-api", "must be an http(s) address"],
  ["baseUrl", "https://api.example/prod-api/", 'without a "/" at its end'],
  ["baseUrl", "https://api.example:port/prod-api", "must be an http(s) address"],
  ["baseUrl", "https://api.example/prod-api?key=1", 'without "?"'],
  ["userAgreementUrl", "javascript:alert(1)", "must be an http(s) address"],
  ["serverTimeZone", 8, "must be a time zone"],
  ["customShareScrambleKey", 4711, "must be a text"],
  ["companyAddress", { en: "1 Quay" }, "in both languages"],
  ["shippingOrigin", null, "in both languages"],
])("refuses %s: %j", (name, value, message) => {
  const check = () => checkSettings({ ...standInSettings, [name]: value });
  expect(check).toThrow(`"${name}"`);
  expect(check).toThrow(message);
});

it("writes any value into the page without ending the script element", () => {
  const settings = { ...standInSettings, companyEmail: "</script><!-- $& $' <script>alert(1)" };
  const page = pageWithSettings('<script id="settings" type="application/json"></script><body>', settings);
  const [, json] = /^<script [^>]*>([^<]*)<\/script><body>$/.exec(page)!;
  expect(JSON.parse(json!)).toEqual(settings);
});
