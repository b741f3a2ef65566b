/*
 * Makes request functions for upload credentials and confirming uploaded music.
 */
import { cloudUploadApi } from "@api/cloudUpload";
import { callsOf } from "./calls";

export const { getCosSts, confirmCloudMusic } = callsOf(cloudUploadApi);
