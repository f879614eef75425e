/*
 * The chat composer takes the focus only on request. A chat can also open by itself, when the previous one is
 * transferred or a first one arrives, and what the agent is typing at that moment must not run on into it.
 */

/** Long enough for a slow chat to open. */
const LIFETIME = 10_000;

let request: { chatId: string | undefined; time: number } | undefined;

function cancelRequest(): void {
  request = undefined;
}

function cancelOnTyping({ target, ctrlKey, metaKey, altKey }: KeyboardEvent): void {
  if (ctrlKey || metaKey || altKey || !(target instanceof HTMLElement)) return;
  if (target.isContentEditable || target.matches("input, textarea")) cancelRequest();
}

/**
 * Call this when an action of the agent's own opens a chat for writing; without a chat id, whichever opens next.
 * The request lapses once the agent clicks or types elsewhere.
 */
export function requestComposerFocus(chatId?: string): void {
  request = { chatId, time: Date.now() };
  globalThis.addEventListener?.("pointerdown", cancelRequest, true);
  globalThis.addEventListener?.("keydown", cancelOnTyping, true);
}

/** Whether the chat's composer may take the focus. A request is good for one composer. */
export function takeComposerFocusRequest(chatId: string): boolean {
  if (!request || (request.chatId ?? chatId) !== chatId) return false;
  const isRecent = Date.now() - request.time < LIFETIME;
  cancelRequest();
  return isRecent;
}
