import { intersection, isEqual, isPlainObject, xor } from "es-toolkit";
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
 * Whether a service may have stored the one as the other: without surrounding spaces, a number as a text, or with more
 * fields than it was given.
 */
export function isStoredAs(value: unknown, stored: unknown): boolean {
  if (Array.isArray(value) && Array.isArray(stored))
    return value.length === stored.length && value.every((item, at) => isStoredAs(item, stored[at]));
  if (isPlainObject(value) && isPlainObject(stored))
    return intersection(Object.keys(value), Object.keys(stored)).every((name) => isStoredAs(value[name], stored[name]));
  return String(value ?? "").trim() === String(stored ?? "").trim();
}

/** What this page has sent for each field of a record, with what the field was opened with. */
const attempts = new Map<string, { opened: unknown; sent: unknown[] }>();

const findAttempts = (field: unknown[], opened: unknown) => {
  const last = attempts.get(JSON.stringify(field));
  return last && isEqual(last.opened, opened) ? last.sent : [];
};

/** Remembers what a save sends, because its response may get lost: the form then still starts from what it opened. */
export const noteAttempt = (field: unknown[], opened: unknown, sent: unknown): void =>
  void attempts.set(JSON.stringify(field), { opened, sent: [...findAttempts(field, opened), sent] });

/** A map that somebody else has added an entry to isn't the one that was sent. */
const isSent = (sent: unknown, stored: unknown): boolean =>
  isPlainObject(sent) && isPlainObject(stored)
    ? xor(Object.keys(sent), Object.keys(stored)).length === 0 &&
      Object.keys(sent).every((name) => isSent(sent[name], stored[name]))
    : isStoredAs(sent, stored);

/** Whether what is stored comes from an earlier attempt to save the same edits, and not from somebody else. */
export const isOwnAttempt = (field: unknown[], opened: unknown, stored: unknown): boolean =>
  findAttempts(field, opened).some((sent) => isSent(sent, stored));

/**
 * Texts aren't merged: a save that would replace somebody else's fails once, and its message tells the user so. Short
 * texts, such as notes, are often the same in several records, which an id tells apart.
 */
export function guardText(opened: unknown, edited: unknown, stored: unknown, recordId?: unknown): void {
  const isOthers = !isEqual(stored, opened) && !isEqual(stored, edited) && !isOwnAttempt([recordId], opened, stored);
  if (isOthers) announceChanges([[opened, stored, recordId]]);
  noteAttempt([recordId], opened, edited);
}
