import type { FocusEvent, MouseEvent } from "react";
import { isTypingTarget } from "@/foundation/keyboard/guard-shortcut-handler";
import { LAYERS } from "./layers";
import { getTabbable } from "./tabbable";

/** Focuses the element, or the first control in it. */
export function takesFocus(element: Element | null | undefined): boolean {
  if (!(element instanceof HTMLElement) || !element.isConnected) return false;
  element.focus({ preventScroll: true });
  if (document.activeElement !== element) getTabbable(element)[0]?.focus({ preventScroll: true });
  return element.contains(document.activeElement);
}

/** Where the element is: its ancestors, innermost first, each with the index of the child that leads to the element. */
export function getPlace(element: Element | null | undefined) {
  const levels: { parent: Element; index: number }[] = [];
  for (let child = element; child?.parentElement; child = child.parentElement)
    levels.push({ parent: child.parentElement, index: [...child.parentElement.children].indexOf(child) });
  return { levels, path: location.pathname };
}

/**
 * Focuses what has taken the place of an element that is gone, like the row below a deleted one, else what is before
 * it. When the last row is gone, that is the nearest control around the list. Another screen takes the focus itself.
 */
export function focusSuccessor({ levels, path }: ReturnType<typeof getPlace>): void {
  if (path !== location.pathname) return;
  levels
    .filter(({ parent }) => parent.isConnected)
    .flatMap(({ parent, index }) => [parent.children[index], ...[...parent.children].slice(0, index).reverse()])
    .some(takesFocus);
}

export const isFocusFree = () => !document.activeElement || document.activeElement === document.body;

/** Moves focus on when the focused element is removed, like a deleted row once the list has reloaded. */
export function followRemoval(element: Element | null, place: ReturnType<typeof getPlace>): void {
  const observer = new MutationObserver(() => {
    if (element?.isConnected) return;
    observer.disconnect();
    if (isFocusFree()) focusSuccessor(place);
  });
  observer.observe(document.body, { childList: true, subtree: true });
  // Some browsers also report a blur right before the removal.
  const stop = () => queueMicrotask(() => element?.isConnected && observer.disconnect());
  element?.addEventListener("blur", stop, { once: true });
}

/** A click handler for a button that removes itself, such as one that deletes its row: the focus goes on from there. */
export const passFocusOn =
  (onClick: () => void) =>
  ({ currentTarget }: MouseEvent): void => {
    followRemoval(currentTarget, getPlace(currentTarget));
    onClick();
  };

/** A focus handler for a container whose controls come and go, such as a list of uploads. */
export const followFocusedRemoval = ({ target }: FocusEvent): void => followRemoval(target, getPlace(target));

/** How long a screen may take to place the focus itself after a press, in milliseconds. */
const OWN_FOCUS_TIME = 50;
/** How long a control may be disabled after its press, as while it saves, before the focus goes on without it. */
const BUSY_TIME = 1000;

/**
 * Lets the keyboard go on where it is when a key press removes, hides or disables the control that has the focus. What a
 * dialog or menu does to the focus as it closes is its own affair. Returns a function that stops it.
 */
export function followKeyPresses(): () => void {
  let stopLast = () => {};

  function follow({ key }: KeyboardEvent): void {
    stopLast();
    const pressed = document.activeElement;
    if ((key !== "Enter" && key !== " ") || isFocusFree() || !pressed || (key === " " && isTypingTarget(pressed)))
      return;
    const layer = pressed.closest(LAYERS);
    const levels = getPlace(pressed).levels.filter(({ parent }) => !layer || layer.contains(parent));
    const goOn = () => isFocusFree() && focusSuccessor({ levels, path: location.pathname });
    let busyTimer: ReturnType<typeof setTimeout> | undefined;
    const observer = new MutationObserver(() => {
      if (pressed.matches(":disabled")) busyTimer ??= setTimeout(goOn, BUSY_TIME);
      else if (!isFocusFree()) return;
      else if (!pressed.isConnected) {
        observer.disconnect();
        setTimeout(goOn, OWN_FOCUS_TIME);
      } else if (busyTimer) takesFocus(pressed);
    });
    observer.observe(document.body, { childList: true, subtree: true, attributeFilter: ["disabled"] });
    const handleBlur = () =>
      setTimeout(() => pressed.checkVisibility({ visibilityProperty: true }) || goOn(), OWN_FOCUS_TIME);
    pressed.addEventListener("blur", handleBlur);
    stopLast = () => {
      observer.disconnect();
      pressed.removeEventListener("blur", handleBlur);
      clearTimeout(busyTimer);
    };
  }
  const stop = () => stopLast();

  document.addEventListener("keydown", follow, true);
  document.addEventListener("pointerdown", stop, true);
  return () => {
    stop();
    document.removeEventListener("keydown", follow, true);
    document.removeEventListener("pointerdown", stop, true);
  };
}
