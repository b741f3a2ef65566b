import { useCascaderAreaData } from "@vant/area-data";
import { groupBy } from "es-toolkit";

/** Counties that belong to no city stand under a placeholder, which must not get into an address. */
const isPlaceholder = (city: string) => city === "县" || city.includes("直辖");

const option = <Child>(name: string, children?: Child[]) => ({ text: name, value: name, children });

/** Provinces, cities and districts for the picker. Addresses hold names, so the names are the values too. */
export const regions = useCascaderAreaData().map((province) => {
  const citiesByName = groupBy(province.children!, ({ text }) => (isPlaceholder(text) ? province.text : text));
  const cities = Object.entries(citiesByName).map(([name, parts]) => {
    const districts = parts.flatMap((part) => part.children!).map(({ text }) => option<never>(text));
    return option(name, districts);
  });
  return option(province.text, cities);
});
