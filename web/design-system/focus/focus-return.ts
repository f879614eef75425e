import { type MouseEvent, useEffect, useEffectEvent, useState } from "react";
import { getFirstControl, LAYERS } from "./tabbable";

/** Whether nothing has the focus. Whoever wants it then may take it. */
export const isFocusFree = () => !document.activeElement || document.activeElement === document.body;

/** Focuses the element, or the first control in it. */
export function takesFocus(element: Element | null | undefined): boolean {
  if (!(element instanceof HTMLElement) || !element.isConnected) return false;
  element.focus({ preventScroll: true });
  if (document.activeElement !== element) getFirstControl(element)?.focus({ preventScroll: true });
  return element.contains(document.activeElement);
}

/**
 * Returns a function that focuses what has taken the place of a control that is gone, like the row below a deleted one,
 * else what is before or after it.
 */
function findPlace(control: Element | null | undefined): () => boolean {
  const levels: { parent: Element; index: number }[] = [];
  for (let child = control; child?.parentElement && child.parentElement !== document.body; child = child.parentElement)
    levels.push({ parent: child.parentElement, index: [...child.parentElement.children].indexOf(child) });
  return () =>
    levels.some(({ parent, index }) => {
      const children = parent.isConnected ? [...parent.children] : [];
      return [children[index], ...children.slice(0, index).reverse(), ...children.slice(index + 1)].some(takesFocus);
    });
}

/** Passes the focus on when the control that has it is removed, like a deleted row once the list has reloaded. */
export function followRemoval(control: Element | null, focusNext: () => unknown = findPlace(control)): void {
  const { pathname } = location;
  const observer = new MutationObserver(() => {
    if (control?.isConnected) return;
    observer.disconnect();
    // Another screen has its own beginning.
    if (isFocusFree() && pathname === location.pathname) focusNext();
  });
  observer.observe(document.body, { childList: true, subtree: true });
  // Some browsers also report a blur right before the removal.
  const stop = () => queueMicrotask(() => control?.isConnected && observer.disconnect());
  control?.addEventListener("blur", stop, { once: true });
}

/** A click handler for a button that removes itself, such as one that deletes its row: the focus goes on from there. */
export const passFocusOn =
  (onClick: () => void) =>
  ({ currentTarget }: MouseEvent): void => {
    followRemoval(currentTarget);
    onClick();
  };

export interface FocusMemory {
  /** What had the focus, then what opened the dialog, menu or panel around it, and so on. */
  origins: Element[];
  /** Focuses the first candidate that is still there, else what follows. By default, the candidates are the origins. */
  giveBack: (candidates?: (Element | null | undefined)[]) => void;
}

/** What had the focus before each open dialog, menu or panel, the newest last. */
const opened: FocusMemory[] = [];

/** Remembers what has the focus, for what opens above it. */
export function rememberFocus(focused = isFocusFree() ? null : document.activeElement): FocusMemory {
  const last = focused?.closest(LAYERS) ? opened.at(-1) : undefined;
  // What has loaded takes the place of its loading state.
  if (last && focused?.matches("[aria-busy=true]")) return last;
  const origins = focused ? [focused, ...(last?.origins ?? [])] : [];
  const focusNext = findPlace(origins.at(-1));
  const selection = getSelection();
  const range = selection?.rangeCount ? selection.getRangeAt(0).cloneRange() : undefined;
  const text = focused?.textContent;
  return {
    origins,
    giveBack(candidates = origins) {
      if (candidates.some(takesFocus)) followRemoval(document.activeElement);
      else focusNext();
      const next = document.activeElement;
      if (!next?.matches("[contenteditable=true]")) return;
      // The browser puts the caret at the start of a rich text. One that has changed meanwhile goes on at its end.
      selection?.selectAllChildren(next);
      selection?.collapseToEnd();
      if (!range || next !== focused || next.textContent !== text) return;
      selection?.removeAllRanges();
      selection?.addRange(range);
    },
  };
}

/**
 * Returns a listener for the focus within what goes by itself, such as a toast: when the control that has it is gone, the
 * focus goes back to where it came from.
 */
export function createFocusBack() {
  let before: FocusMemory;
  return ({ target, currentTarget, relatedTarget }: Pick<FocusEvent, "target" | "currentTarget" | "relatedTarget">) => {
    const last = relatedTarget as Element | null;
    if (!(currentTarget as Element).contains(last)) before = rememberFocus(last);
    followRemoval(target as Element, () => before.giveBack());
  };
}

/** Gives the focus back on unmount, unless something has it by then: to what had it before, or to other candidates. */
export function useFocusReturn(getCandidates = (before: Element[]): (Element | null | undefined)[] => before) {
  const [memory] = useState(rememberFocus);
  const returnFocus = useEffectEvent(() => {
    const candidates = getCandidates(memory.origins);
    if (isFocusFree() && candidates.length > 0) memory.giveBack(candidates);
  });
  useEffect(() => {
    opened.push(memory);
    return () => {
      opened.splice(opened.lastIndexOf(memory), 1);
      returnFocus();
    };
  }, [memory]);
  return memory;
}
