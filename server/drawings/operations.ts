/*
 * Stores, lists, shows and deletes a user's drawings. A request body passes through `fieldsOf`,
 * which builds a new object of known fields, and the owner's id is added from the session and
 * removed again from answers.
 */
import { omit } from "es-toolkit";
import { type DrawingFields, drawingApi } from "@api/drawings";
import { implement } from "../core/implement";
import { type Call, address, field, page, refuse, requireOwn, text } from "../core/operation";
import { collection } from "../core/records";
import { type Drawing, seededDrawings } from "./seed";

const drawings = collection<Drawing>("drawings", "id", seededDrawings);

const withoutOwner = (drawing: Drawing) => omit(drawing, ["userId"]);

/**
 * Showing and deleting both go through this check, so neither can reach another user's drawing.
 */
const ownDrawing = (call: Call) => requireOwn(drawings.get(call.params.id), "This drawing doesn't exist", "图片不存在", call);

function fieldsOf(call: Call): DrawingFields {
  // Only the fields named below are returned, so a `userId` in the body can't replace the
  // caller's.
  const { taskType, inputText, paramet } = call.body;
  const inputImageUrl = address(call.body.inputImageUrl) || refuse("The picture is missing", "缺少图片", call);
  if (taskType === "text_to_image") {
    return { taskType, inputImageUrl, inputText: text(inputText), paramet: { aspect_ratio: text(field(paramet, "aspect_ratio"), 10) } };
  }
  if (taskType !== "image_to_image") refuse("There is no such kind of drawing", "不支持的绘画类型", call);
  // A missing, non-numeric or zero style falls back to 1.
  const styleValue = Number(field(paramet, "styleValue")) || 1;
  return { taskType, inputImageUrl, paramet: { referenceImage: address(field(paramet, "referenceImage")), styleValue } };
}

export const drawingOperations = implement(drawingApi, {
  saveDrawing: (call) => void drawings.add({ userId: call.requireUser().userId, ...fieldsOf(call) }),

  getDrawings: (call) => {
    const { userId } = call.requireUser();
    // Ids grow with each drawing, so the highest id is the newest.
    const newestFirst = drawings.filter((drawing) => drawing.userId === userId).sort((a, b) => b.id - a.id);
    return page(newestFirst.map(withoutOwner), call.query);
  },

  getDrawing: (call) => ({ data: withoutOwner(ownDrawing(call)) }),

  deleteDrawing: (call) => void drawings.remove(ownDrawing(call).id),
});
