/*
 * The composer of a chat takes the focus only on request. A chat can also open by itself, when the previous one is
 * transferred or a first one arrives, and what the agent is typing at that moment must not run on into it.
 */

/** Long enough for a slow chat to open. */
const LIFETIME = 10_000;

let request: { conversationId: string | undefined; time: number } | undefined;

function cancelRequest(): void {
  request = undefined;
}

const MOVES_FOCUS = /^(?:Tab|Arrow|Home|End|Page)/;

function cancelOnUse({ key, target, ctrlKey, metaKey, altKey }: KeyboardEvent): void {
  if (ctrlKey || metaKey || altKey || !(target instanceof HTMLElement)) return;
  if (MOVES_FOCUS.test(key) || target.isContentEditable || target.matches("input, textarea")) cancelRequest();
}

/**
 * Call this when an action of the agent's own opens a chat or a ticket for writing; without an id, whichever opens next.
 * The request lapses once the agent clicks, types or moves the focus elsewhere.
 */
export function requestComposerFocus(conversationId?: string): void {
  request = { conversationId, time: Date.now() };
  globalThis.addEventListener?.("pointerdown", cancelRequest, true);
  globalThis.addEventListener?.("keydown", cancelOnUse, true);
}

/** Whether the conversation's composer may take the focus. A request is good for one composer. */
export function takeComposerFocusRequest(conversationId: string): boolean {
  if (!request || (request.conversationId ?? conversationId) !== conversationId) return false;
  const isRecent = Date.now() - request.time < LIFETIME;
  cancelRequest();
  return isRecent;
}
