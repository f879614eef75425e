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

/** Safari writes where the caret was, even if a menu or a button has the focus by now. */
function keepFromLeftText(event: InputEvent): void {
  const { target, inputType } = event;
  const focused = document.activeElement;
  // What happens within the focused text is reported for its innermost element.
  const isFocused = target instanceof Node && (target.contains(focused) || focused?.contains(target));
  if (isFocused || /Drag|Drop/.test(inputType)) return;
  event.preventDefault();
  event.stopPropagation();
}

/** Makes Safari focus a clicked button, and write only there, as every other browser does. Much relies on it. */
export function focusPressedButtons(): () => void {
  if (navigator.vendor !== "Apple Computer, Inc." || navigator.maxTouchPoints > 0) return noop;
  const listeners = new AbortController();
  addEventListener("mousedown", focusPressed, { signal: listeners.signal });
  addEventListener("beforeinput", keepFromLeftText, { capture: true, signal: listeners.signal });
  return () => listeners.abort();
}
