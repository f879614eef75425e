import { isEqual } from "es-toolkit";
import { TextConflictError } from "../query/text-conflict-error";

/** The changes by others that the user has been told about: from the text that was opened to theirs. */
const announcedChanges = new Set<string>();

/**
 * Texts aren't merged: a save that would replace somebody else's fails once, and its message tells the user so. Short
 * texts, such as notes, are often the same in several records, which an id tells apart.
 */
export function guardText(opened: unknown, edited: unknown, stored: unknown, recordId?: string): void {
  if (isEqual(stored, opened) || isEqual(stored, edited)) return;
  const change = JSON.stringify([opened, stored, recordId]);
  // Used up, because the same may happen again, also to another record.
  if (announcedChanges.delete(change)) return;
  announcedChanges.add(change);
  throw new TextConflictError();
}
