import { isEqual, isPlainObject } from "es-toolkit";

type Entries = Map<unknown, unknown>;

/** A map's entries by key; a list's by their `id`, or by value where they have none. */
function toEntries(collection: unknown): Entries {
  if (!Array.isArray(collection)) return new Map(isPlainObject(collection) ? Object.entries(collection) : []);
  return new Map(collection.map((item) => [isPlainObject(item) ? (item.id ?? JSON.stringify(item)) : item, item]));
}

const isCollection = (value: unknown) => Array.isArray(value) || isPlainObject(value);

/**
 * Repeats on `target` what changed from `before` to `after`, and keeps whatever else `target` holds. `depth` is the
 * number of nested maps and lists above the entries; an entry is replaced whole. Unchanged parts keep their identity.
 * With `targetWins`, an entry that has also changed in `target` stays as it is there.
 */
export function applyChanges(
  before: unknown,
  after: unknown,
  target: unknown,
  depth: number,
  targetWins = false,
): unknown {
  if (isEqual(before, after)) return target;
  const values = [before, after, target].filter((value) => value !== undefined);
  if (depth === 0 || !values.every(isCollection)) {
    return isEqual(after, target) || (targetWins && !isEqual(before, target)) ? target : after;
  }

  const [oldEntries, newEntries, entries] = [toEntries(before), toEntries(after), toEntries(target)];
  for (const key of new Set([...oldEntries.keys(), ...newEntries.keys()])) {
    const entry = applyChanges(oldEntries.get(key), newEntries.get(key), entries.get(key), depth - 1, targetWins);
    if (entry === undefined) entries.delete(key);
    else entries.set(key, entry);
  }
  if (entries.size === 0 && (after === undefined || (target === undefined && newEntries.size > 0))) return undefined;
  const result = Array.isArray(after ?? before) ? [...entries.values()] : Object.fromEntries(entries);
  return isEqual(result, target) ? target : result;
}
