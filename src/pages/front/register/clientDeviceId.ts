import { storage } from "@/storage";

/** Identifies this installation to the server. It outlives every login and logout. */
export function getClientDeviceId(): string {
  const known = storage.get("client_device_id");
  if (known) return known;
  const id = crypto.randomUUID();
  storage.set("client_device_id", id);
  return id;
}
