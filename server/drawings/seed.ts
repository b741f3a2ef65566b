/*
 * Supplies the example user's first drawings, of both kinds. The examples hold only the fields a
 * request would bring, and `seededDrawings` adds ids and the owner.
 */
import type { DrawingFields, GenerationRecord } from "@api/drawings";
import { exampleUser } from "../users/seed";

export type Drawing = GenerationRecord & { userId: number };

/**
 * The folder in `picture` should match the ratio: "9:16" goes with 720x1280.
 */
const fromText = (inputText: string, aspect_ratio: string, picture: string): DrawingFields => ({
  taskType: "text_to_image",
  inputImageUrl: `/media/prompted/${picture}.png`,
  inputText,
  paramet: { aspect_ratio },
});

const examples: DrawingFields[] = [
  fromText("A whale far below a tiny sail, with light falling through the water", "9:16", "720x1280/whale-23"),
  {
    taskType: "image_to_image",
    inputImageUrl: "/media/upload/new-ui3/21.png",
    paramet: { referenceImage: "/media/covers/14.png", styleValue: 8 },
  },
  fromText("雨停之后的窗台，一摞书和一枝新叶", "3:4", "768x1024/sill-15"),
  fromText("Desert dunes at sunrise, cut from layered paper", "4:3", "1024x768/sunrise-16"),
  fromText("A quiet lake at dusk, with reeds along the shore", "1:1", "1024x1024/dusk-0"),
  fromText("Northern lights over a snowy forest", "3:4", "768x1024/north-29"),
];

/**
 * Ids follow the array's order from 1, so the last example is the newest and heads the list.
 */
export const seededDrawings = (): Drawing[] => examples.map((fields, index) => ({ id: index + 1, userId: exampleUser.userId, ...fields }));
