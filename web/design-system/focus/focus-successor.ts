import type { FocusEvent, MouseEvent } from "react";
import { isTypingTarget } from "@/foundation/keyboard/guard-shortcut-handler";
import { LAYERS } from "./layers";
import { getTabbable } from "./tabbable";

/** Focuses the element, or the first control in it. */
export function takesFocus(element: Element | null | undefined): boolean {
  if (!(element instanceof HTMLElement) || !element.isConnected) return false;
  element.focus({ preventScroll: true });
  if (document.activeElement !== element) {
    // An open panel takes its controls out of the order of Tab while the focus is elsewhere.
    const first = getTabbable(element)[0] ?? element.querySelector<HTMLElement>("[data-tabindex]:not(:disabled)");
    first?.focus({ preventScroll: true });
  }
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
 * it, else what is after it. When the last row is gone, that is the nearest control around the list. Another screen
 * takes the focus itself. Returns whether something has it.
 */
export function focusSuccessor({ levels, path }: ReturnType<typeof getPlace>): boolean {
  if (path !== location.pathname) return false;
  return levels
    .filter(({ parent }) => parent.isConnected)
    .flatMap(({ parent, index }) => {
      const children = [...parent.children];
      return [children[index], ...children.slice(0, index).reverse(), ...children.slice(index + 1)];
    })
    .some(takesFocus);
}

/** The content of the open screen, without the navigation around it. */
const getScreen = () => [...document.querySelectorAll<HTMLElement>("[data-screen]")].at(-1);

function isBesideScreen(control: Element): boolean {
  const screen = getScreen();
  return screen?.contains(control) === false && screen.closest("body > *")?.contains(control) === true;
}

/** Focuses the first control of the open screen. While that loads, its content holds the place for the next Tab. */
function takesFocusInScreen(): boolean {
  const screen = getScreen();
  if (!screen || takesFocus(screen)) return screen !== undefined;
  screen.tabIndex = -1;
  screen.addEventListener("blur", () => screen.removeAttribute("tabindex"), { once: true });
  return takesFocus(screen);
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
/** How long a control may be disabled after its press, as while it saves, before another one holds the focus for it. */
const BUSY_TIME = 300;

/**
 * Lets the keyboard go on where it is when a key press removes, hides or disables the control that has the focus, or the
 * one that got it from a menu. What a dialog or menu does to the focus as it closes is its own affair. Returns a function
 * that stops it.
 */
export function followKeyPresses(): () => void {
  let stopLast = () => {};
  let isFollowing = false;

  function follow(control: Element): void {
    stopLast();
    const layer = control.closest(LAYERS);
    const place = getPlace(control);
    const isInNavigation = isBesideScreen(control);
    function goOn(): boolean {
      if (!isFocusFree()) return false;
      const path = location.pathname;
      if (path !== place.path) return (!isInNavigation && takesFocusInScreen()) || focusSuccessor({ ...place, path });
      return focusSuccessor({ path, levels: place.levels.filter(({ parent }) => !layer || layer.contains(parent)) });
    }
    let busyTimer: ReturnType<typeof setTimeout> | undefined;
    let hasSubstitute = false;
    function substitute(): void {
      isFollowing = false;
      hasSubstitute = goOn();
      isFollowing = true;
    }
    const observer = new MutationObserver(() => {
      if (control.matches(":disabled")) busyTimer ??= setTimeout(substitute, BUSY_TIME);
      else if (!isFocusFree() && !hasSubstitute) return;
      else if (!control.isConnected) {
        observer.disconnect();
        setTimeout(goOn, OWN_FOCUS_TIME);
      } else if (busyTimer) takesFocus(control);
    });
    observer.observe(document.body, { childList: true, subtree: true, attributeFilter: ["disabled"] });
    const handleBlur = () =>
      setTimeout(() => control.checkVisibility({ visibilityProperty: true }) || goOn(), OWN_FOCUS_TIME);
    control.addEventListener("blur", handleBlur);
    stopLast = () => {
      observer.disconnect();
      control.removeEventListener("blur", handleBlur);
      clearTimeout(busyTimer);
    };
  }

  function stop(): void {
    stopLast();
    isFollowing = false;
  }
  function handleKey({ key }: KeyboardEvent): void {
    stop();
    const pressed = document.activeElement;
    isFollowing = key === "Enter" || key === "Escape" || (key === " " && !isTypingTarget(pressed));
    if (isFollowing && pressed && !isFocusFree()) follow(pressed);
  }
  const handleFocus = ({ target }: Event) => {
    if (isFollowing && target instanceof Element) follow(target);
  };

  document.addEventListener("keydown", handleKey, true);
  document.addEventListener("focusin", handleFocus, true);
  document.addEventListener("pointerdown", stop, true);
  return () => {
    stop();
    document.removeEventListener("keydown", handleKey, true);
    document.removeEventListener("focusin", handleFocus, true);
    document.removeEventListener("pointerdown", stop, true);
  };
}
