import dayjs from "dayjs";

/** A time as the app reads it. */
export const timeText = (time = dayjs()) => time.format("YYYY-MM-DD HH:mm:ss");
