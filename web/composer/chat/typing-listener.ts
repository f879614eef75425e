import type { LexicalEditor } from "lexical";
import { getEditorText, RESTORED_TEXT_TAG } from "../editor/editor-text";

/** The idle time after which typing has stopped; also the interval between typing notifications. */
export const TYPING_PERIOD = 4000;

interface TypingListenerOptions {
  isThreadActive: () => boolean;
  startTyping: () => void;
  stopTyping: () => void;
  /** Shows the text to those who supervise the chat. */
  showText: (text: string) => void;
}

/** Sends typing notifications as the text changes. Returns a function that unregisters the listener. */
export function registerTypingListener(editor: LexicalEditor, options: TypingListenerOptions): () => void {
  const { isThreadActive, startTyping, stopTyping, showText } = options;
  let lastText = getEditorText(editor).trim();
  let hasText = lastText !== "";
  let idleTimer: ReturnType<typeof setTimeout> | undefined;
  let repeatTimer: ReturnType<typeof setInterval> | undefined;

  function endTyping(): void {
    clearTimeout(idleTimer);
    clearInterval(repeatTimer);
    repeatTimer = undefined;
  }

  function continueTyping(): void {
    clearTimeout(idleTimer);
    idleTimer = setTimeout(endTyping, TYPING_PERIOD);
    if (repeatTimer) return;
    startTyping();
    repeatTimer = setInterval(() => (isThreadActive() ? startTyping() : endTyping()), TYPING_PERIOD);
  }

  const stopListening = editor.registerUpdateListener(({ tags }) => {
    const text = getEditorText(editor).trim();
    if (text === lastText) return;
    lastText = text;
    // Typed in another tab, which reports it itself.
    if (tags.has(RESTORED_TEXT_TAG)) return;
    if (isThreadActive()) showText(text);
    if (text && isThreadActive()) {
      hasText = true;
      continueTyping();
    } else if (!text && hasText) {
      hasText = false;
      endTyping();
      stopTyping();
    }
  });

  return () => {
    stopListening();
    endTyping();
  };
}
