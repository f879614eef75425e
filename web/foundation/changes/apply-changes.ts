import { intersection, isEqual, isPlainObject, pickBy, union } from "es-toolkit";

type Entries = Map<unknown, unknown>;

/**
 * The fields by which services tell the records of a list apart. A form and the save that follows it must agree on them,
 * so there is one list for all.
 */
const ID_FIELDS = [
  "id",
  // Help-desk records.
  "ID",
  // Working hours, where a day may have several slots.
  "day",
  // A ticket's recipients.
  "email",
  // The conditions of a routing rule.
  "value",
  "country_code",
];

export const getId = (item: unknown): unknown =>
  isPlainObject(item) ? ID_FIELDS.map((field) => item[field]).find((id) => id !== undefined) : item;

/** Records without an id, such as the paragraphs of a text, only make sense together. */
export const hasEntries = (value: unknown) =>
  value === undefined ||
  (Array.isArray(value) ? value.every((item) => getId(item) !== undefined) : isPlainObject(value));

/**
 * A map's entries by key. A list's by id, or by value where they are no records, each as the list of all items that
 * share it, such as a day's slots. A record without an id is a new one.
 */
function toEntries(collection: unknown): Entries {
  if (!Array.isArray(collection)) return new Map(isPlainObject(collection) ? Object.entries(collection) : []);
  const entries = new Map<unknown, unknown[]>();
  for (const item of collection) {
    const id = getId(item) ?? item;
    entries.set(id, [...(entries.get(id) ?? []), item]);
  }
  return entries;
}

/** Whether the target has got this new record already, from an attempt whose response was lost. */
const hasArrived = (record: unknown, before: Entries, target: Entries) =>
  isPlainObject(record) &&
  [...target].some(
    ([id, items]) =>
      !before.has(id) &&
      Array.isArray(items) &&
      items.some((other) => Object.entries(record).every(([field, value]) => isEqual(value, other[field]))),
  );

/** Returns what a changed entry becomes, given the one that `target` has. `key` is its place in its map or list. */
type Choice = (before: unknown, after: unknown, target: unknown, key: unknown) => unknown;

const takeChange: Choice = (_, after) => after;

/** Leaves an entry as it is in `target` if it has changed there, too. */
export const keepTarget: Choice = (before, after, target) => (isEqual(before, target) ? after : target);

/**
 * The list of the entries' items in their order, unless the change from `before` to `after` was to give them another.
 * Of two new orders of records only one can stay.
 */
function toList(before: Entries, after: Entries, entries: Entries, choose: Choice): unknown[] {
  const [oldKeys, newKeys, keys] = [before, after, entries].map((map) => [...map.keys()]) as [
    unknown[],
    unknown[],
    unknown[],
  ];
  const isReordered = !isEqual(newKeys, union(intersection(oldKeys, newKeys), newKeys));
  const shared = intersection(intersection(oldKeys, newKeys), keys);
  const [mine, theirs] = [newKeys, keys].map((order) => intersection(order, shared));
  // That of ids, such as a record's tags, often means nothing.
  const hasRecords = [...entries.values()].flat().every(isPlainObject);
  const isTaken = isReordered && (!hasRecords || choose(shared, mine, theirs, "order") === mine);
  return (isTaken ? intersection(union(newKeys, keys), keys) : keys).flatMap((key) => entries.get(key));
}

/**
 * Repeats on `target` what changed from `before` to `after`, and keeps whatever else `target` holds. `depth` is the
 * number of nested maps and lists above the entries; an entry is replaced whole, and so is each item of a list.
 * Unchanged parts keep their identity.
 */
export function applyChanges(
  before: unknown,
  after: unknown,
  target: unknown,
  depth: number,
  choose = takeChange,
  key?: unknown,
): unknown {
  if (isEqual(before, after)) return target;
  const isList = Array.isArray(after ?? before);
  const isCollection = [before, after, target].every((value) => value === undefined || Array.isArray(value) === isList);
  if (depth === 0 || !isCollection || !hasEntries(before) || !hasEntries(target) || !(isList || hasEntries(after))) {
    return isEqual(after, target) ? target : choose(before, after, target, key);
  }

  const [oldEntries, newEntries, entries] = [toEntries(before), toEntries(after), toEntries(target)];
  const stored = new Map(entries);
  const entryDepth = isList ? 0 : depth - 1;
  for (const key of new Set([...oldEntries.keys(), ...newEntries.keys()])) {
    if (hasArrived(key, oldEntries, stored)) continue;
    const entry = applyChanges(oldEntries.get(key), newEntries.get(key), entries.get(key), entryDepth, choose, key);
    if (entry === undefined) entries.delete(key);
    else entries.set(key, entry);
  }
  if (entries.size === 0 && (after === undefined || (target === undefined && newEntries.size > 0))) return undefined;
  const result = isList ? toList(oldEntries, newEntries, entries, choose) : Object.fromEntries(entries);
  return isEqual(result, target) ? target : result;
}

/** Repeats a user's edits of a record on that record as it is by now, down to the single entries of its lists. */
export const rebaseEdits = <Value>(read: Value, edited: Value, current: Value, choose?: Choice): Value =>
  (isEqual(read, current) ? edited : applyChanges(read, edited, current, Number.POSITIVE_INFINITY, choose)) as Value;

/**
 * What a form was opened with, after others have saved their changes. It becomes theirs, except for what the user has
 * edited as well: that tells a save that it would replace something unseen.
 */
export const followSaved = <Value>(opened: Value, edited: Value, saved: Value): Value =>
  applyChanges(edited, opened, saved, Number.POSITIVE_INFINITY, (mine, before, theirs) =>
    isEqual(mine, theirs) ? theirs : before,
  ) as Value;

/** The given fields that differ, for a service that takes a partial record. */
export const pickChanges = <Value extends object>(before: Partial<Value>, after: Value): Partial<Value> =>
  pickBy(after, (value, name) => value !== undefined && !isEqual(value, before[name as keyof Value]));
