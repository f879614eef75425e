/** Somebody else has changed what a save would replace. */
export class TextConflictError extends Error {
  override name = "TextConflictError";
  constructor(changed: "text" | "setting" = "text") {
    super(`Somebody else has changed this ${changed} meanwhile. Save again to replace theirs with yours.`);
  }
}
