/** The wire forms of the outside picture service. */

export interface ImageJobBody {
  Prompt: string;
  /** "width:height" in pixels. */
  Resolution: string;
  Revise: 0 | 1;
  LogoAdd: 0 | 1;
  Images?: string[];
}

export interface ImageJobReply {
  JobId?: string;
  /** "5": finished. "4": failed. Any other: waiting or running. */
  JobStatusCode?: string;
  JobErrorCode?: string;
  ResultImage?: string[];
  /** One text for each picture. */
  ResultDetails?: string[];
  /** In place of the other fields, when the request itself failed. */
  Error?: { Code?: string; Message?: string };
}
