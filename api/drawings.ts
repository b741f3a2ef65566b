import { type Data, type Paging, type Rows, del, get, post } from "./operation";

export interface DrawingFields {
  taskType: "text_to_image" | "image_to_image";
  /** The finished picture, despite its name. */
  inputImageUrl: string;
  /** The prompt of a text-to-image drawing. */
  inputText?: string;
  /** The ratio of a text-to-image drawing; the reference picture and style of an image-to-image one. */
  paramet: { aspect_ratio?: string; referenceImage?: string; styleValue?: number };
}

export interface GenerationRecord extends DrawingFields {
  id: number;
}

export const drawingApi = {
  saveDrawing: post("/generation", "once").takes<DrawingFields>(),
  getDrawings: get("/generation/listByUserId", "reads").takes<Paging>().answers<Rows<GenerationRecord>>(),
  getDrawing: get("/generation/:id", "reads").answers<Data<GenerationRecord>>(),
  deleteDrawing: del("/generation/:id", "remembered"),
};
