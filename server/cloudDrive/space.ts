/*
 * Measures drives and refuses files that would take one over its limit. Usage is summed from the
 * file records on each call, so no counter has to be kept in step.
 */
import { sumBy } from "es-toolkit";
import { type Call, refuse } from "../core/operation";
import { controls } from "../standIn/controls";
import type { User } from "../users/records";
import { files } from "./records";

const maxSize = 1024 ** 3;

const sizeOf = (list: { fileSize: number }[]) => sumBy(list, (file) => file.fileSize);

/** In bytes. */
export function spaceOf({ userId }: User) {
  return { totalSize: controls.driveFull ? maxSize : sizeOf(files.filter((file) => file.userId === userId)), maxSize };
}

/** Refuses files that the caller's drive has no room for. */
export function requireSpace(added: { fileSize: number }[], call: Pick<Call, "locale" | "requireUser">) {
  // Filling the drive exactly is allowed. With driveFull on, anything above zero bytes is refused.
  if (spaceOf(call.requireUser()).totalSize + sizeOf(added) > maxSize) refuse("Your cloud drive is full", "云盘空间不足", call);
}
