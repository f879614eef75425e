import type { KeyboardEvent } from "react";

export const ROW_SELECTOR = '[role="row"]';
export const CELL_SELECTOR = '[role="gridcell"]';
const FOCUSABLE_SELECTOR = "a, button, input, textarea, select";
/** Key codes that scroll the message list. */
export const SCROLL_KEYS = ["End", "Home", "Space", "PageUp", "PageDown", "ArrowUp", "ArrowDown"];

type TargetedEvent = { target: EventTarget | null };

export function isFromTextInput({ target }: TargetedEvent): boolean {
  if (target instanceof HTMLTextAreaElement) return true;
  return target instanceof HTMLInputElement && ["text", "email", "tel"].includes(target.type);
}

export function isFromMenu({ target }: TargetedEvent): boolean {
  return target instanceof Element && ["menu", "menuitem"].includes(target.getAttribute("role") ?? "");
}

/** Lets Enter and Space press an element that is no native button. */
export function keyPressProps<Target>(handler: (event: KeyboardEvent<Target>) => void) {
  return {
    onKeyPress(event: KeyboardEvent<Target>) {
      if (event.key !== "Enter" && event.key !== " ") return;
      event.preventDefault();
      handler(event);
    },
  };
}

/** The elements that Tab reaches inside `root`, in document order. */
export function findTabbables(root: ParentNode): HTMLElement[] {
  return [...root.querySelectorAll<HTMLElement>(`${FOCUSABLE_SELECTOR}, [tabindex]`)].filter(
    (element) => element.tabIndex >= 0 && !element.matches(":disabled") && element.getClientRects().length > 0,
  );
}
