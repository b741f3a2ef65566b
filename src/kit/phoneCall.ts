import { allowOperation } from "./operationPermissions";
import { definePort } from "./port";

export const dialler = definePort<{ call(phoneNumber: string): void }>("dialler", {
  call: (phoneNumber) => location.assign(`tel:${encodeURIComponent(phoneNumber)}`),
});

/** Android asks for the permission first, and reports a refusal itself. */
export async function makePhoneCall(phoneNumber: string) {
  if (await allowOperation("makePhoneCall")) dialler.use().call(phoneNumber);
}
