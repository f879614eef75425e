import { takesFocus } from "@/design-system/focus/focus-return";
import { isSilenced, silence } from "@/design-system/focus/typing";

let isAwaited = false;

/** Puts the caret into the Copilot's message box. If that isn't there yet, what is typed meanwhile is for no customer. */
export function openCopilotBox(): void {
  isAwaited = !takesFocus(document.querySelector('[name="CopilotEditor"]'));
  if (isAwaited) silence();
}

/** For a box that has shown. It also mounts for the next conversation, and takes no caret then. */
export function focusAwaitedCopilot(): void {
  if (isAwaited && isSilenced()) openCopilotBox();
}
