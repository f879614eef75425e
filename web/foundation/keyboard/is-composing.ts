import type { KeyboardEvent as ReactKeyboardEvent } from "react";

/** True during IME composition, when Enter confirms the word and must do nothing else. */
export function isComposing(event: KeyboardEvent | ReactKeyboardEvent): boolean {
  const { isComposing, keyCode } = "nativeEvent" in event ? event.nativeEvent : event;
  // Safari ends the composition before it sends the key, and marks that key with the code 229.
  return isComposing || keyCode === 229;
}
