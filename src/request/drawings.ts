import { drawingApi } from "@api/drawings";
import { callsOf } from "./calls";

export const { saveDrawing, getDrawings, getDrawing, deleteDrawing } = callsOf(drawingApi);
