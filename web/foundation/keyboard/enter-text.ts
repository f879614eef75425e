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
