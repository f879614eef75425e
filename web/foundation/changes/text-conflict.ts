import { isEqual } from "es-toolkit";
import { MS_PER_MINUTE } from "../format/milliseconds";
import { TextConflictError } from "../query/text-conflict-error";

/** How long a user may take to save again, also after another failure. Later, the same may have happened anew. */
const ANNOUNCEMENT_LIFETIME = 10 * MS_PER_MINUTE;

/** When the user has been told about a change by others. */
const announcedAt = new Map<string, number>();

/** Fails if the user hasn't been told yet about one of these changes by others. All count as told from then on. */
export function announceChanges(changes: unknown[]): void {
  const isNew = (change: string) => Date.now() - (announcedAt.get(change) ?? 0) >= ANNOUNCEMENT_LIFETIME;
  const unseen = changes.map((change) => JSON.stringify(change)).filter(isNew);
  for (const change of unseen) announcedAt.set(change, Date.now());
  if (unseen.length > 0) throw new TextConflictError();
}

/**
 * Texts aren't merged: a save that would replace somebody else's fails once, and its message tells the user so. Short
 * texts, such as notes, are often the same in several records, which an id tells apart.
 */
export function guardText(opened: unknown, edited: unknown, stored: unknown, recordId?: unknown): void {
  if (!isEqual(stored, opened) && !isEqual(stored, edited)) announceChanges([[opened, stored, recordId]]);
}
