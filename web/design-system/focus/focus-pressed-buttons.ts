import { noop } from "@/foundation/async/noop";

function focusPressed(event: MouseEvent): void {
  const { target, button, defaultPrevented } = event;
  const control =
    target instanceof Element && target.closest<HTMLElement>("button, input:is([type=checkbox], [type=radio])");
  if (!control || button !== 0 || defaultPrevented || control.matches(":disabled")) return;
  control.focus({ preventScroll: true, focusVisible: false } as FocusOptions);
  // Safari would move the focus on to the page.
  event.preventDefault();
}

/** Gives a clicked button the focus, as every browser but Safari does. Whatever was left, and what follows, relies on it. */
export function focusPressedButtons(): () => void {
  if (navigator.vendor !== "Apple Computer, Inc." || navigator.maxTouchPoints > 0) return noop;
  addEventListener("mousedown", focusPressed);
  return () => removeEventListener("mousedown", focusPressed);
}
