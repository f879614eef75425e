import { omit } from "es-toolkit";

/** A copy of the map with the entry set, or removed for `undefined`. */
export const withEntry = <Value>(
  map: Record<string, Value>,
  key: string,
  value: NoInfer<Value> | undefined,
): Record<string, Value> => (value === undefined ? omit(map, [key]) : { ...map, [key]: value });
