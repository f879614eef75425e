/** Somebody else has changed what a save would replace. */
export class TextConflictError extends Error {
  override name = "TextConflictError";
  override message = "Somebody else has changed this meanwhile. Save again to replace theirs with yours.";
}

/** The message for a text that wasn't saved, where no `useAsyncAction` shows it. */
export const getConflictMessage = <Message>(error: unknown, otherwise: Message): string | Message =>
  error instanceof TextConflictError ? error.message : otherwise;
