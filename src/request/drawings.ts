/*
 * Reads, saves and deletes drawings; when the answer to a save or delete is lost, the drawings are
 * read to learn whether it happened.
 */
import { type DrawingFields, drawingApi } from "@api/drawings";
import type { Id } from "@api/operation";
import { callsOf } from "./calls";
import { findAdded } from "./findAdded";
import { isGone } from "./isGone";

const calls = callsOf(drawingApi);

export const { getDrawings, getDrawing } = calls;

export function saveDrawing(drawing: DrawingFields) {
  const { inputImageUrl } = drawing;
  // The image URL alone identifies the added row.
  return calls.saveDrawing(drawing, { findOut: findAdded(getDrawings, { inputImageUrl }, () => ({})) });
}

export const deleteDrawing = (id: Id) =>
  calls.deleteDrawing({ id }, { findOut: isGone(getDrawings, (row) => String(row.id) === String(id)) });
