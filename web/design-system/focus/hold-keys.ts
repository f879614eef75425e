import { enterText } from "@/foundation/keyboard/enter-text";
import { isTypingTarget } from "@/foundation/keyboard/guard-shortcut-handler";
import { isComposing } from "@/foundation/keyboard/is-composing";
import { isTextKey } from "@/foundation/keyboard/is-text-key";
import { takeWaitingText } from "./typing-place";

/** How long a dialog may take to focus its text field once it is there, in milliseconds. */
const OWN_FOCUS_TIME = 500;
const HELD_KEYS = ["Enter", "Tab", "Backspace", "Escape"];

/** Ends the last wait and returns what it still holds. */
let takeHeldText = () => "";

/**
 * Keeps what is typed while something loads, and takes over from what was loading before, as a dialog's data does from its
 * code. Returns a function that ends it, and passes the text on to the next field inside `layer` that gets the focus in time.
 */
export function holdKeys(layer: string, onEscape?: () => void): () => void {
  const focusedBefore = document.activeElement;
  const listeners = new AbortController();
  const stop = () => listeners.abort();
  // On a slow computer, the text begins before the loading does.
  let text = takeHeldText() + takeWaitingText();
  takeHeldText = () => {
    const held = listeners.signal.aborted ? "" : text;
    stop();
    return held;
  };
  let isForFirstField = true;
  let isLoaded = false;

  function passOn(): void {
    const field = document.activeElement;
    // A toolbar gives the focus back to the message before its panel takes it.
    const isInside = field !== focusedBefore && field?.closest(layer) && isTypingTarget(field);
    if (listeners.signal.aborted || !isInside) return;
    stop();
    enterText(text);
  }
  function giveUp(): void {
    passOn();
    stop();
  }
  function handleKey(event: KeyboardEvent): void {
    const isText = isTextKey(event);
    if (isLoaded) {
      passOn();
      // Until the dialog has the focus, Enter would still act on the page behind, such as send a message.
      if (!isText && document.activeElement !== focusedBefore) stop();
      if (listeners.signal.aborted) return;
    }
    if (isComposing(event) || !(isText || HELD_KEYS.includes(event.key))) return;
    event.preventDefault();
    event.stopImmediatePropagation();
    if (event.key === "Escape") {
      stop();
      onEscape?.();
    }
    if (event.key === "Backspace") text = text.slice(0, -1);
    else if (!isText) isForFirstField &&= event.repeat;
    else if (isForFirstField) text += event.key;
  }

  const options = { capture: true, signal: listeners.signal };
  window.addEventListener("keydown", handleKey, options);
  window.addEventListener("pointerdown", stop, options);
  return () => {
    isLoaded = true;
    // React is still placing the dialog.
    setTimeout(passOn);
    window.addEventListener("focusin", () => setTimeout(passOn), options);
    // On a slow computer, the dialog's first frame alone may take longer than that.
    requestAnimationFrame(() => requestAnimationFrame(() => setTimeout(giveUp, OWN_FOCUS_TIME)));
  };
}
