/** Somebody else has changed what a save would replace. */
export class TextConflictError extends Error {
  override name = "TextConflictError";
  override message = "Somebody else has changed this meanwhile. Save again to replace theirs with yours.";
}
