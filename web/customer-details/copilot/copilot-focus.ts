import { placeCaretAtEnd } from "@/design-system/focus/focus-move";

let shownBox: HTMLElement | null = null;
let isRequested = false;

/**
 * Moves the focus to the Copilot's message box, or to the next one that shows. Without it, what the agent types next
 * would go to the customer.
 */
export function requestCopilotFocus(): void {
  isRequested = !shownBox;
  shownBox?.focus();
  placeCaretAtEnd(shownBox);
}

/** Whether the next box that shows will take the focus. */
export const isCopilotFocusRequested = (): boolean => isRequested;

/** Call this when the agent goes on elsewhere by then. */
export function forgetCopilotFocus(): void {
  isRequested = false;
}

/** For a box that can be seen. It takes the focus on request only: it also mounts for the next conversation. */
export function registerCopilotBox(box: HTMLElement) {
  shownBox = box;
  if (isRequested) requestCopilotFocus();
  return () => {
    shownBox = null;
  };
}
