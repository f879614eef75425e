import { isEqual } from "es-toolkit";

/** The texts of others that the user has been told about. */
const announcedTexts = new Set<string>();

/** Somebody else has changed the text that a save would replace. */
export class TextConflictError extends Error {
  override name = "TextConflictError";
  constructor() {
    super("Somebody else has changed this text meanwhile. Save again to replace theirs with yours.");
  }
}

/** Texts aren't merged: a save that would replace somebody else's fails once, and its message tells the user so. */
export function guardText(opened: unknown, edited: unknown, stored: unknown): void {
  if (isEqual(stored, opened) || isEqual(stored, edited)) return;
  const text = JSON.stringify(stored);
  if (announcedTexts.has(text)) return;
  announcedTexts.add(text);
  throw new TextConflictError();
}
