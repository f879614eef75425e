import { intersection, isEqual, isPlainObject, mapValues, pick, pickBy, union } from "es-toolkit";
import { guardText } from "./text-conflict";

type Entries = Map<unknown, unknown>;

/** The fields by which services tell the records of a list apart. */
const ID_FIELDS = ["id", "ID", "day", "email", "value", "country_code"];

const getId = (item: unknown): unknown =>
  isPlainObject(item) ? ID_FIELDS.map((field) => item[field]).find((id) => id !== undefined) : item;

/** Records without an id, such as the paragraphs of a text, only make sense together. */
const hasEntries = (value: unknown) =>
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

/** The list of the entries' items in their order, unless the change from `before` to `after` was to give them another. */
function toList(before: Entries, after: Entries, entries: Entries): unknown[] {
  const [oldKeys, newKeys, keys] = [before, after, entries].map((map) => [...map.keys()]) as [
    unknown[],
    unknown[],
    unknown[],
  ];
  const isReordered = !isEqual(newKeys, union(intersection(oldKeys, newKeys), newKeys));
  return (isReordered ? intersection(union(newKeys, keys), keys) : keys).flatMap((key) => entries.get(key));
}

/**
 * Repeats on `target` what changed from `before` to `after`, and keeps whatever else `target` holds. `depth` is the
 * number of nested maps and lists above the entries; an entry is replaced whole, and so is each item of a list.
 * Unchanged parts keep their identity. With `targetWins`, an entry that has also changed in `target` stays as it is
 * there.
 */
export function applyChanges(
  before: unknown,
  after: unknown,
  target: unknown,
  depth: number,
  targetWins = false,
): unknown {
  if (isEqual(before, after)) return target;
  const isList = Array.isArray(after ?? before);
  const isCollection = [before, after, target].every((value) => value === undefined || Array.isArray(value) === isList);
  if (depth === 0 || !isCollection || !hasEntries(before) || !hasEntries(target) || !(isList || hasEntries(after))) {
    return isEqual(after, target) || (targetWins && !isEqual(before, target)) ? target : after;
  }

  const [oldEntries, newEntries, entries] = [toEntries(before), toEntries(after), toEntries(target)];
  const stored = new Map(entries);
  const entryDepth = isList ? 0 : depth - 1;
  for (const key of new Set([...oldEntries.keys(), ...newEntries.keys()])) {
    if (hasArrived(key, oldEntries, stored)) continue;
    const entry = applyChanges(oldEntries.get(key), newEntries.get(key), entries.get(key), entryDepth, targetWins);
    if (entry === undefined) entries.delete(key);
    else entries.set(key, entry);
  }
  if (entries.size === 0 && (after === undefined || (target === undefined && newEntries.size > 0))) return undefined;
  const result = isList ? toList(oldEntries, newEntries, entries) : Object.fromEntries(entries);
  return isEqual(result, target) ? target : result;
}

/** Repeats a user's edits of a record on that record as it is by now, down to the single entries of its lists. */
export const rebaseEdits = <Value>(read: Value, edited: Value, current: Value): Value =>
  (isEqual(read, current) ? edited : applyChanges(read, edited, current, Number.POSITIVE_INFINITY)) as Value;

const isText = (value: unknown) => typeof value === "string" || typeof value === "number";

/**
 * What a form was opened with, after others have saved their changes. It becomes theirs, except for the texts that the
 * user has edited as well: those tell a save that it would replace something unseen.
 */
export function followSaved<Value>(opened: Value, edited: Value, saved: Value): Value {
  if (isPlainObject(opened) && isPlainObject(edited) && isPlainObject(saved))
    return mapValues(saved, (value, name) => followSaved(opened[name], edited[name], value)) as Value;
  return isText(edited) && edited !== opened && edited !== saved ? opened : saved;
}

/** The given fields that differ, for a service that takes a partial record. */
export const pickChanges = <Value extends object>(before: Partial<Value>, after: Value): Partial<Value> =>
  pickBy(after, (value, name) => value !== undefined && !isEqual(value, before[name as keyof Value]));

/** Services store texts without surrounding spaces, and some store numbers as texts. */
const normalize = (value: unknown) => String(value ?? "").trim();

/** Of a text or a number that somebody else has changed, too, only one can stay: the user is told before theirs goes. */
export function guardFields<Fields extends object>(
  opened: Partial<Fields>,
  edited: Partial<Fields>,
  stored: Partial<Fields>,
  recordId: unknown,
): void {
  const names = (Object.keys(edited) as (keyof Fields)[]).filter((name) => {
    const [before, after, now] = [opened[name], edited[name], stored[name]].map(normalize);
    // What a service leaves out has its default.
    return isText(edited[name]) && stored[name] !== undefined && after !== before && now !== before && now !== after;
  });
  guardText(pick(opened, names), pick(edited, names), pick(stored, names), recordId);
}

/** Repeats a user's edits of a form's fields on those that are stored by now, and guards them. */
export function rebaseFields<Fields extends object>(
  opened: Partial<Fields>,
  edited: Fields,
  stored: Partial<Fields>,
  recordId: unknown = getId(stored),
): Partial<Fields> {
  const changes = pickChanges(opened, edited);
  guardFields(opened, changes, stored, recordId);
  return mapValues(changes, (value, name) =>
    rebaseEdits<unknown>(opened[name as keyof Fields], value, stored[name as keyof Fields]),
  ) as Partial<Fields>;
}

/**
 * The part of an update that a user has changed, given the fields as they were opened and as they have been edited.
 * Changes within lists and maps, which a service replaces whole, are repeated on those that it has by now, so that a
 * save doesn't undo what a colleague has saved meanwhile.
 */
export async function rebaseUpdate<Update extends object>(
  opened: Partial<Update>,
  edited: Update,
  fetchStored: () => Promise<Partial<Update>>,
): Promise<Partial<Update>> {
  const changes = pickChanges(opened, edited);
  const isSwitch = (value: unknown) => typeof value === "boolean";
  return Object.values(changes).every(isSwitch) ? changes : rebaseFields(opened, edited, await fetchStored());
}

/** Guards the texts of the records that a user has edited within a list. A deleted one counts as changed. */
export function guardTextsOf<Item>(
  opened: Item[],
  edited: Item[],
  stored: Item[],
  getTexts: (item: Item) => string[],
): void {
  // A service may store them without surrounding spaces.
  const read = (item: Item | undefined) => item && getTexts(item).map((text) => text.trim());
  let conflict: unknown;
  for (const item of edited) {
    const id = getId(item);
    const [before, now] = [opened, stored].map((items) => items.find((other) => getId(other) === id));
    if (id === undefined || !before || isEqual(before, item)) continue;
    try {
      guardText(read(before), read(item), read(now), id);
    } catch (error) {
      // The others are announced along with it, so that the next save replaces them all.
      conflict = error;
    }
  }
  if (conflict) throw conflict;
}
