import { isTypingTarget } from "@/foundation/keyboard/guard-shortcut-handler";

/** Returns a function that puts the caret back into the text that has the focus now, once it has it again. */
export function rememberCaret(): () => void {
  const text = document.activeElement?.closest('[contenteditable="true"]');
  const selection = getSelection();
  const caret = text && selection?.rangeCount ? selection.getRangeAt(0).cloneRange() : undefined;
  return () => {
    if (!caret || document.activeElement !== text || !text?.contains(caret.startContainer)) return;
    selection?.removeAllRanges();
    selection?.addRange(caret);
  };
}

/** Returns a function that goes back to the text that has the caret now, if there is one. */
export function rememberText(): (() => void) | undefined {
  const text = document.activeElement;
  const restoreCaret = rememberCaret();
  if (!(text instanceof HTMLElement) || !isTypingTarget(text)) return;
  return () => {
    text.focus({ preventScroll: true });
    restoreCaret();
  };
}
