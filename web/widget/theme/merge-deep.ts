import { isPlainObject } from "es-toolkit";

/**
 * Merges plain objects key by key and changes none of them. Lists are replaced whole, so that an overlay can shorten
 * one, and `undefined` replaces nothing.
 */
export function mergeDeep<Base extends object>(base: Base, ...overlays: (object | undefined)[]): Base {
  const merged = new Map<string, unknown>(Object.entries(base));
  for (const [key, value] of overlays.flatMap((overlay) => Object.entries(overlay ?? {}))) {
    if (value === undefined) continue;
    const current = merged.get(key);
    merged.set(key, isPlainObject(current) && isPlainObject(value) ? mergeDeep(current, value) : value);
  }
  return Object.fromEntries(merged) as Base;
}
