let isRequested = false;

/** Asks the next Copilot message box to take the focus, or what the agent types next would go to the customer. */
export function requestCopilotFocus(): void {
  isRequested = true;
}

/** A ref callback. Without a request it does nothing: the box also mounts when the agent switches conversations. */
export function focusIfRequested(box: HTMLElement | null): void {
  if (!box || !isRequested) return;
  isRequested = false;
  box.focus();
}
