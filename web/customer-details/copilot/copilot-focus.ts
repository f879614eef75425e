import { takesFocus } from "@/design-system/focus/focus-successor";
import { isWaiting, waitForField } from "@/design-system/focus/waiting-field";

const COPILOT_BOX = '[name="CopilotEditor"]';

/**
 * Moves the caret to the Copilot's message box. Until that can be seen, the text waits for it: without that, what the
 * agent types next would go to the customer.
 */
export function openCopilotBox(): void {
  if (!takesFocus(document.querySelector(COPILOT_BOX))) waitForField({ within: COPILOT_BOX });
}

/** For a box that has shown. It takes the caret only from who waits for it: it also mounts for the next conversation. */
export function answerCopilotWait(): void {
  if (isWaiting(COPILOT_BOX)) openCopilotBox();
}
