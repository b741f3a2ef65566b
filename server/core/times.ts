import dayjs from "dayjs";

/** A time as the app reads it; without one, the present. */
export const timeText = (time?: dayjs.ConfigType) => dayjs(time).format("YYYY-MM-DD HH:mm:ss");
