import { Hono } from "hono";
import { controls } from "./controls";

/** The services outside the app server, with their own wire forms. */
export const outside = new Hono();

outside.get("/ip-country/json", (context) => context.json({ countryCode: controls.country }));
