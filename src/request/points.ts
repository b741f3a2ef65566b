/*
 * Offers the calls for points and their packages unchanged.
 */
import { pointsApi } from "@api/points";
import { callsOf } from "./calls";

export const { getUserPoints, changeUserPoints, getPointPackages } = callsOf(pointsApi);
