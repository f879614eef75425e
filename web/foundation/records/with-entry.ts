import { omit } from "es-toolkit";

/** A copy of the map with the entry set, or removed for `undefined`. The map itself if it hasn't got that entry. */
export const withEntry = <Value>(
  map: Record<string, Value>,
  key: string,
  value: NoInfer<Value> | undefined,
): Record<string, Value> => {
  if (value !== undefined) return { ...map, [key]: value };
  return key in map ? omit(map, [key]) : map;
};
