import { isTypingTarget } from "./guard-shortcut-handler";

/** Writes at the caret of the field or editor that has the focus, so that undo and listeners take it for typing. */
export function enterText(text: string): void {
  if (!text) return;
  // An editor handles this event itself. `execCommand` alone doesn't send it, and would change the text behind its back.
  const event = new InputEvent("beforeinput", {
    inputType: "insertReplacementText",
    data: text,
    bubbles: true,
    cancelable: true,
  });
  if (document.activeElement?.dispatchEvent(event)) document.execCommand("insertText", false, text);
}

/** Presses the keys of the text again, for whatever takes them now. */
export function repeatTyping(text: string): void {
  for (let at = 0; at < text.length; at++) {
    const event = new KeyboardEvent("keydown", { key: text[at], bubbles: true, cancelable: true });
    const isLeftToField = (document.activeElement ?? document.body).dispatchEvent(event);
    if (isLeftToField && isTypingTarget(document.activeElement)) {
      enterText(text.slice(at));
      return;
    }
  }
}
