import type { FocusEvent, MouseEvent } from "react";
import { isTypingTarget } from "@/foundation/keyboard/guard-shortcut-handler";
import { isTextKey } from "@/foundation/keyboard/is-text-key";
import { isShortcutCharacter } from "@/foundation/keyboard/shortcuts";
import { LAYERS } from "./layers";
import { getFirstControl } from "./tabbable";

/** Focuses the element, or the first control in it. */
export function takesFocus(element: Element | null | undefined): boolean {
  if (!(element instanceof HTMLElement) || !element.isConnected) return false;
  element.focus({ preventScroll: true });
  if (document.activeElement !== element) {
    // An open panel takes its controls out of the order of Tab while the focus is elsewhere.
    const first = getFirstControl(element) ?? element.querySelector<HTMLElement>("[data-tabindex]:not(:disabled)");
    first?.focus({ preventScroll: true });
  }
  return element.contains(document.activeElement);
}

/** Where the element is: its ancestors, innermost first, each with the index of the child that leads to the element. */
export function getPlace(element: Element | null | undefined) {
  const levels: { parent: Element; index: number }[] = [];
  for (let child = element; child?.parentElement && child !== document.body; child = child.parentElement)
    levels.push({ parent: child.parentElement, index: [...child.parentElement.children].indexOf(child) });
  return { levels, path: location.pathname };
}

/** The content of the open screen, without the navigation around it. */
export const getScreen = () => [...document.querySelectorAll<HTMLElement>("[data-screen]")].at(-1);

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
      // Beside a dialog or a menu is nothing that belongs to it.
      if (parent === document.body) return getScreen();
      const children = [...parent.children];
      return [children[index], ...children.slice(0, index).reverse(), ...children.slice(index + 1)];
    })
    .some(takesFocus);
}

function isBesideScreen(control: Element): boolean {
  const screen = getScreen();
  return screen?.contains(control) === false && screen.closest("body > *")?.contains(control) === true;
}

const PLACEHOLDER = "data-focus-placeholder";

/** Whether nothing has the focus but what holds the place of a control. Whoever wants the focus then may take it. */
export const isFocusFree = () =>
  !document.activeElement ||
  document.activeElement === document.body ||
  document.activeElement.matches(`[${PLACEHOLDER}]`);

/** Lets the next Tab go on from inside the element. No key presses anything there before. */
function holdPlace(element: HTMLElement): void {
  const hasTabIndex = element.hasAttribute("tabindex");
  if (!hasTabIndex) element.tabIndex = -1;
  element.setAttribute(PLACEHOLDER, "");
  function release(): void {
    element.removeAttribute(PLACEHOLDER);
    if (!hasTabIndex) element.removeAttribute("tabindex");
  }
  element.addEventListener("blur", release, { once: true });
  element.focus({ preventScroll: true });
}

/** Lets the next Tab go on in the open screen, if nothing has the focus. Otherwise it would begin above the navigation. */
export function holdPlaceInScreen(): void {
  const screen = getScreen();
  if (screen && isFocusFree()) holdPlace(screen);
}

/** Focuses the first control of the open screen, or its tab after the press of one. While it loads, it holds the place. */
function takesFocusInScreen(pressed: Element): boolean {
  const screen = getScreen();
  const tab = pressed.matches("[role=tab]") && screen?.querySelector("[role=tab][aria-selected=true]");
  if (screen && !takesFocus(tab || screen)) holdPlace(screen);
  return screen !== undefined;
}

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
/** How long a control may be disabled after its press, as while it saves, before what is around it holds its place. */
const BUSY_TIME = 300;

let isFollowing = false;

/** Whether a key press moves the focus by what it opens, closes or removes, and not the user with Tab or an arrow. */
export const isFocusPassedOn = () => isFollowing;

/**
 * Lets the keyboard go on where it is after Enter, Space, Escape or a shortcut that is a character, such as the one that
 * hides the details. When the control that has the focus by then
 *
 * - is removed or hidden, its successor gets the focus, or the first control of the screen that has opened;
 * - is disabled, it gets the focus back once it is enabled. Meanwhile no other control has it, since an impatient second
 *   press would press that one.
 *
 * What a dialog or menu does to the focus as it closes is its own affair. The next key or click ends all this. Returns a
 * function that stops it for good.
 */
export function followKeyPresses(): () => void {
  let stopLast = () => {};
  let pressed: Element | null = null;

  function follow(control: Element): void {
    stopLast();
    const layer = control.closest(LAYERS);
    const place = getPlace(control);
    const isInNavigation = isBesideScreen(control);
    function goOn(): void {
      if (!isFocusFree()) return;
      const path = location.pathname;
      if (path === place.path)
        focusSuccessor({ path, levels: place.levels.filter(({ parent }) => !layer || layer.contains(parent)) });
      else if (isInNavigation || !takesFocusInScreen(control)) focusSuccessor({ ...place, path });
    }
    function wait(): void {
      const around = control.parentElement?.closest<HTMLElement>(':not([tabindex="0"])');
      if (around && isFocusFree() && control.matches(":disabled")) holdPlace(around);
    }
    let busyTimer: ReturnType<typeof setTimeout> | undefined;
    const observer = new MutationObserver(() => {
      if (!control.isConnected) {
        observer.disconnect();
        setTimeout(goOn, OWN_FOCUS_TIME);
      } else if (control.matches(":disabled")) busyTimer ??= setTimeout(wait, BUSY_TIME);
      else if (busyTimer && isFocusFree()) takesFocus(control);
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
  function handleKey(event: KeyboardEvent): void {
    const { key, repeat } = event;
    const focused = document.activeElement;
    if (!repeat) pressed = focused;
    else if (key === "Enter" && !(focused === pressed && isTypingTarget(focused))) {
      // A key that is held down was meant for what it pressed first, and only a text takes it again.
      event.preventDefault();
      event.stopPropagation();
      return;
    }
    const isText = isTextKey(event) && isTypingTarget(focused);
    isFollowing = key === "Enter" || key === "Escape" || (!isText && (key === " " || isShortcutCharacter(key)));
    if (!isFollowing) stopLast();
    // Another press while the control is disabled changes nothing.
    else if (focused && !isFocusFree()) follow(focused);
  }
  const handleFocus = ({ target }: Event) => {
    if (isFollowing && target instanceof Element && !isFocusFree()) follow(target);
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
