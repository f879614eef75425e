import { isEqual } from "es-toolkit";
import { MS_PER_MINUTE } from "../format/milliseconds";
import { TextConflictError } from "../query/text-conflict-error";

/** How long a user may take to save again, also after another failure. Later, the same may have happened anew. */
const ANNOUNCEMENT_LIFETIME = 10 * MS_PER_MINUTE;

/** When the user has been told about a change by others: from the text that was opened to theirs. */
const announcedAt = new Map<string, number>();

/**
 * Texts aren't merged: a save that would replace somebody else's fails once, and its message tells the user so. Short
 * texts, such as notes, are often the same in several records, which an id tells apart.
 */
export function guardText(opened: unknown, edited: unknown, stored: unknown, recordId?: unknown): void {
  if (isEqual(stored, opened) || isEqual(stored, edited)) return;
  const change = JSON.stringify([opened, stored, recordId]);
  if (Date.now() - (announcedAt.get(change) ?? 0) < ANNOUNCEMENT_LIFETIME) return;
  announcedAt.set(change, Date.now());
  throw new TextConflictError();
}
