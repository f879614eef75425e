import { enterText, repeatTyping } from "@/foundation/keyboard/enter-text";
import { isTypingTarget } from "@/foundation/keyboard/guard-shortcut-handler";
import { isComposing } from "@/foundation/keyboard/is-composing";
import { isTextKey } from "@/foundation/keyboard/is-text-key";
import { isFocusPointed, TEXT_FIELDS } from "./typing-place";

/** How long a dialog may take to close once it has saved, in milliseconds. */
const CLOSING_TIME = 50;

/** The busy button of the dialog that is saving. */
const findSavingButton = (): Element | null | undefined =>
  [...document.querySelectorAll('[aria-modal="true"]')].at(-1)?.querySelector('button[aria-busy="true"]');

/** The button of the dialog for which a text waits. */
let button: Element | null | undefined;

/** Whether what is typed goes on with a text that waits for a dialog to close. */
export const isDialogAwaited = (): boolean => Boolean(button);

/**
 * Lets people type on while a dialog saves. They are done with it, so the text is for what comes next: the message behind
 * it, or its own field if it has to stay. Returns a function that stops all this.
 */
export function followSaving(): () => void {
  let text = "";
  /** What had the focus when the text was begun. */
  let origin: Element | null = null;
  /** The field that was left with Enter. */
  let entered: Element | null = null;
  let timer: ReturnType<typeof setTimeout> | undefined;

  function takeText(): string {
    clearTimeout(timer);
    observer.disconnect();
    const typed = text;
    button = undefined;
    text = "";
    return typed;
  }
  const finish = () => repeatTyping(takeText());
  /** Whoever goes on to another field of the dialog leaves the text in the one where they began it. */
  function leaveField(): void {
    const typed = takeText();
    if (isTypingTarget(document.activeElement)) enterText(typed);
  }
  const handlePointerDown = ({ target }: PointerEvent) => {
    if (button && target instanceof Element && target.closest(TEXT_FIELDS)) leaveField();
  };
  const observer = new MutationObserver(() => {
    if (button?.isConnected && button.matches("[aria-busy]")) return;
    observer.disconnect();
    timer = setTimeout(finish, CLOSING_TIME);
  });

  function handleKey(event: KeyboardEvent): void {
    const focused = document.activeElement;
    const isText = isTextKey(event);
    if (button && event.key === "Tab") leaveField();
    // The dialog has closed, and the next field has the focus already.
    if (button && focused !== origin && isTypingTarget(focused)) {
      finish();
      return;
    }
    if (!text && event.key === "Enter") entered = focused instanceof HTMLInputElement ? focused : null;
    if (isComposing(event) || !(isText || (text && ["Backspace", "Enter"].includes(event.key)))) return;
    // Whoever has come to a control with the keyboard presses it.
    if (!text && event.key === " " && !isTypingTarget(focused) && !isFocusPointed()) return;
    if (!button) {
      button = !isTypingTarget(focused) || focused === entered ? findSavingButton() : null;
      entered = null;
      if (!button) return;
      origin = focused;
      observer.observe(document.body, { childList: true, subtree: true, attributeFilter: ["aria-busy"] });
    }
    if (event.key === "Backspace") text = text.slice(0, -1);
    // Nobody sends what they haven't seen.
    else text += isText ? event.key : " ";
    event.preventDefault();
    event.stopImmediatePropagation();
  }

  window.addEventListener("keydown", handleKey, true);
  window.addEventListener("pointerdown", handlePointerDown, true);
  return () => {
    takeText();
    window.removeEventListener("pointerdown", handlePointerDown, true);
    window.removeEventListener("keydown", handleKey, true);
  };
}
