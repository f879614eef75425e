import { isEqual, mapValues, sortBy } from "es-toolkit";
import { getId, hasEntries, pickChanges, rebaseEdits } from "./apply-changes";
import { announceChanges, isOwnAttempt, isStoredAs, noteAttempt } from "./text-conflict";

/** Whether a save would replace what somebody else has made of an entry. Two who turn a switch want the same. */
function isConflict(opened: unknown, edited: unknown, stored: unknown): boolean {
  if (edited === undefined || typeof edited === "boolean") return false;
  // A record may have been deleted from its list. Anything else that a service leaves out has its default.
  if (stored === undefined) return Array.isArray(opened) && hasEntries(opened);
  return !isStoredAs(opened, stored) && !isStoredAs(edited, stored);
}

/**
 * Repeats a user's edits of a form's fields on those that are stored by now. Of a text, a number or a list's record that
 * somebody else has changed, too, only one can stay: the user is told before theirs goes.
 */
export function rebaseFields<Fields extends object>(
  opened: Partial<Fields>,
  edited: Fields,
  stored: Partial<Fields>,
  recordId: unknown = getId(stored),
): Partial<Fields> {
  const conflicts: unknown[] = [];
  const changes = mapValues(pickChanges(opened, edited), (value, name) => {
    const [old, current]: unknown[] = [opened[name as keyof Fields], stored[name as keyof Fields]];
    if (isOwnAttempt([recordId, name], old, current)) return value;
    return rebaseEdits<unknown>(old, value, current, (before, after, now, key) => {
      if (isConflict(before, after, now)) conflicts.push([recordId, name, key, before, now]);
      return after;
    });
  });
  announceChanges(conflicts);
  for (const [name, sent] of Object.entries(changes)) {
    const field = name as keyof Fields;
    if (!isEqual(sent, stored[field])) noteAttempt([recordId, name], opened[field], sent);
  }
  return changes as Partial<Fields>;
}

/**
 * A map whose keys are ids, as a list. Who is missing from a list has been removed, and isn't a default left out. A
 * map's order means nothing, so the list always has the same.
 */
export const toRecords = <Value>(map: Record<string, Value> | undefined) =>
  map && sortBy(Object.entries(map), [([id]) => id]).map(([id, value]) => ({ id, value }));

/**
 * The part of an update that a user has changed, given the fields as they were opened and as they have been edited.
 * Changes within lists and maps, which a service replaces whole, are repeated on those that it has by now, so that a
 * save doesn't undo what a colleague has saved meanwhile.
 */
export async function rebaseUpdate<Update extends object>(
  opened: Partial<Update>,
  edited: Update,
  fetchStored: () => Promise<Partial<Update>>,
  recordId?: unknown,
): Promise<Partial<Update>> {
  const changes = pickChanges(opened, edited);
  const isSwitch = (value: unknown) => typeof value === "boolean";
  return Object.values(changes).every(isSwitch) ? changes : rebaseFields(opened, edited, await fetchStored(), recordId);
}
