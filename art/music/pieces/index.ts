/*
 * Gathers the separately written pieces into one list, so other code can import them all from
 * here.
 */
import type { Piece } from "../song";
import { beforeTheRainStops } from "./beforeTheRainStops";
import { boatOfLanterns } from "./boatOfLanterns";
import { halfTheSky } from "./halfTheSky";
import { lastBusBlues } from "./lastBusBlues";
import { loudAsTheWeather } from "./loudAsTheWeather";
import { northboundLights } from "./northboundLights";
import { paperSatellites } from "./paperSatellites";
import { rooftopSignal } from "./rooftopSignal";
import { saltOnTheGate } from "./saltOnTheGate";
import { seaWindParty } from "./seaWindParty";
import { secondCup } from "./secondCup";
import { slowlyMoon } from "./slowlyMoon";
import { stillWater } from "./stillWater";
import { whereTheMapEnds } from "./whereTheMapEnds";
import { windowStudy } from "./windowStudy";
import { winterCarousel } from "./winterCarousel";

/**
 * Importing a piece isn't enough; it must also be listed here to be included. The order differs
 * from the alphabetical imports, so sorting this list would change what anyone reading it in
 * sequence gets. `readonly` makes the type checker reject changes by importers.
 */
export const pieces: readonly Piece[] = [
  windowStudy,
  northboundLights,
  secondCup,
  beforeTheRainStops,
  saltOnTheGate,
  boatOfLanterns,
  slowlyMoon,
  paperSatellites,
  lastBusBlues,
  winterCarousel,
  rooftopSignal,
  loudAsTheWeather,
  stillWater,
  seaWindParty,
  halfTheSky,
  whereTheMapEnds,
];
