import { definePort } from "./port";

interface ShareContent {
  /** 0: a web page. 1: a text. 2: a picture. */
  type: 0 | 1 | 2;
  href?: string;
  title?: string;
  summary?: string;
  image?: string;
}

interface ShareTarget {
  label: string;
  icon: "messages" | "moments" | "more";
  provider: "weixin" | "system";
  scene?: "WXSceneSession" | "WXSceneTimeline";
}

interface ShareSheetRequest {
  content: ShareContent;
  targets: ShareTarget[];
  cancelText: string;
}

interface ShareSheet {
  /** Returns the index of the chosen target, or -1 when the sheet is cancelled or hidden. */
  show(request: ShareSheetRequest): Promise<number>;
  hide(): void;
  /** The system's own sheet, with a plain text. Returns whether the user shared it. */
  shareText(text: string): Promise<boolean>;
}

export const shareSheet = definePort<ShareSheet>("share sheet");
