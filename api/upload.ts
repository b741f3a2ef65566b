import { post } from "./operation";

export interface UploadedFile {
  url: string;
  fileName: string;
  newFileName: string;
  originalFilename: string;
}

/** Takes a multipart form with the field `file` instead of JSON, so it goes through neither `callsOf` nor `implement`. */
export const upload = post("/common/upload", "repeatable").answers<UploadedFile>();
