/*
 * Describes a row that opens a page, and builds the urls of the chat page and of uploaded
 * pictures.
 */
import { pageUrl } from "@/kit/pageTypes";
import type { ChatQuery } from "@/pageTypes";
import { settings } from "@/settings";

/** A row that opens a page. */
export interface PictureLink {
  title: string;
  description?: string;
  picture: string;
  url: string;
}

export const chatUrl = (query: ChatQuery) => pageUrl("pages/ai/ai-model/chatgpt", query);

/**
 * Takes the name without its extension: "a" gives a url that ends in /upload/a.png.
 */
export const uploadedPicture = (name: string) => `${settings.assetBaseUrl}/upload/${name}.png`;
