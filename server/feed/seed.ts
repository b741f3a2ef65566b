export interface Scene {
  /** From 11: the app keeps 1 for listening without a scene. */
  tagId: number;
  tagName: string;
  tagNameEn: string;
  /** The styles and moods that suit it. */
  tags: string[];
}

/** The listening modes of the home feed. */
export const scenes: Scene[] = [
  { tagId: 11, tagName: "清晨唤醒", tagNameEn: "Morning", tags: ["morning_awake", "fresh", "winter_sunshine"] },
  { tagId: 12, tagName: "专注时刻", tagNameEn: "Focus", tags: ["focus_study", "peaceful", "instrumental"] },
  { tagId: 13, tagName: "在路上", tagNameEn: "On the Road", tags: ["driving_travel", "beach_vacation", "rock"] },
  { tagId: 14, tagName: "雨天漫步", tagNameEn: "Rainy Walk", tags: ["rainy_walk", "melancholic", "coffee_time"] },
  { tagId: 15, tagName: "挥洒汗水", tagNameEn: "Workout", tags: ["workout_fitness", "exciting", "dance"] },
  { tagId: 16, tagName: "深夜独处", tagNameEn: "Late Night", tags: ["late_night_think", "lonely", "missing"] },
  { tagId: 17, tagName: "伴你入眠", tagNameEn: "Sleep", tags: ["sleep", "meditation", "relaxing"] },
  { tagId: 18, tagName: "派对时间", tagNameEn: "Party", tags: ["party", "celebration", "joyful"] },
];
