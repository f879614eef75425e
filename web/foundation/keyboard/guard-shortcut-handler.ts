import { getLatinLetter } from "./keyboard-keys";
import { isMacOS } from "./platform";

const isFocusable = (element: HTMLElement) => element.tabIndex >= 0 || element.hasAttribute("tabindex");

const TEXT_INPUTS = ["text", "search", "email", "url", "tel", "password", "number"];

/** Whether keys pressed on the focused element write text into it. */
export function isTypingTarget(element: Element | null): boolean {
  if (!(element instanceof HTMLElement)) return false;
  // What has the focus but can't take it has a field in its shadow root, such as the window of a browser extension.
  if (element === document.activeElement && element !== document.body && !isFocusable(element)) return true;
  if (element.isContentEditable || element.matches("textarea, select")) return true;
  return element instanceof HTMLInputElement && TEXT_INPUTS.includes(element.type);
}

export function isModalOpen(): boolean {
  return document.querySelector('[aria-modal="true"]') !== null;
}

/** Wraps a shortcut handler so that it ignores typing, open dialogs and key repeat. */
export function guardShortcutHandler(action: () => void): (event: KeyboardEvent) => void {
  return (event) => {
    const isCtrlChord = event.ctrlKey && !event.altKey;
    if (isModalOpen()) return;
    if (!isCtrlChord && isTypingTarget(document.activeElement)) return;
    if (event.repeat) {
      if (isCtrlChord) event.preventDefault();
      return;
    }
    event.preventDefault();
    action();
  };
}

export function modifierKeyLabel(capitalised = false): string {
  if (isMacOS) return "⌘";
  return capitalised ? "Ctrl" : "ctrl";
}

export function isCommandK(event: KeyboardEvent): boolean {
  return !event.shiftKey && getLatinLetter(event) === "K" && (isMacOS ? event.metaKey : event.ctrlKey);
}

/** @public */
export function isPlainCtrl(event: KeyboardEvent): boolean {
  return event.ctrlKey && !event.metaKey && !event.altKey && !event.shiftKey;
}
