/** What a save would replace has changed since it was opened, by somebody else or in another tab. */
export class TextConflictError extends Error {
  override name = "TextConflictError";
  override message = "This has been changed meanwhile. Save again to replace it.";
}

/** The message for a text that wasn't saved, where no `useAsyncAction` shows it. */
export const getConflictMessage = <Message>(error: unknown, otherwise: Message): string | Message =>
  error instanceof TextConflictError ? error.message : otherwise;
