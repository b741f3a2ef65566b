import { type Data, post } from "./operation";

export const moderationApi = {
  checkSensitiveText: post("/api/sensitive/check")
    .takes<{ text: string }>()
    .answers<Data<{ containsSensitive: boolean; errorText: string }>>(),
  recordViolation: post("/api/violation/record").takes<{ violationContent: string }>(),
};
