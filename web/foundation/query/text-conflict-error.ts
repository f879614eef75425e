/** Somebody else has changed the text that a save would replace. */
export class TextConflictError extends Error {
  override name = "TextConflictError";
  constructor() {
    super("Somebody else has changed this text meanwhile. Save again to replace theirs with yours.");
  }
}
