import { type DrawingFields, drawingApi } from "@api/drawings";
import type { Id } from "@api/operation";
import { callsOf, look } from "./calls";
import { isGone } from "./isGone";

const calls = callsOf(drawingApi);

export const { getDrawings, getDrawing } = calls;

export const saveDrawing = (drawing: DrawingFields) =>
  calls.saveDrawing(drawing, {
    async findOut() {
      const { rows } = await getDrawings({ pageNum: 1, pageSize: 20 }, look);
      return rows.some(({ inputImageUrl }) => inputImageUrl === drawing.inputImageUrl);
    },
  });

export const deleteDrawing = (id: Id) =>
  calls.deleteDrawing({ id }, { findOut: isGone(getDrawings, (row) => String(row.id) === String(id)) });
