import { useEffect, useEffectEvent, useState } from "react";
import { getTabbable } from "./tabbable";

type Candidates = (Element | null | undefined)[];

/** The element, then what opened the menu or panel around it, and so on. */
function withOpeners(element: Element | null): Element[] {
  if (!element || element === document.body) return [];
  const layerId = element.closest('[role="menu"], [role="dialog"]')?.id;
  const opener = layerId ? document.querySelector(`[aria-controls="${CSS.escape(layerId)}"]`) : null;
  return [element, ...withOpeners(opener)];
}

/** Focuses the element, or the first control in it. */
function takesFocus(element: Element | null | undefined): boolean {
  if (!(element instanceof HTMLElement) || !element.isConnected) return false;
  element.focus({ preventScroll: true });
  if (document.activeElement !== element) getTabbable(element)[0]?.focus({ preventScroll: true });
  return element.contains(document.activeElement);
}

/** The element's ancestors, innermost first, each with the index of the child that leads to the element. */
function getPlace(element: Element | undefined) {
  const place: { parent: Element; index: number }[] = [];
  for (let child = element; child?.parentElement; child = child.parentElement)
    place.push({ parent: child.parentElement, index: [...child.parentElement.children].indexOf(child) });
  return place;
}

/** What has taken the place of an element that is gone, like the row below a deleted one, else what is before it. */
function getSuccessors(place: ReturnType<typeof getPlace>): Candidates {
  const gap = place.find(({ parent }) => parent.isConnected);
  return gap ? [gap.parent.children[gap.index], gap.parent.children[gap.index - 1]] : [];
}

/** Returns a function that puts the caret back into the text that has the focus now. */
function rememberCaret(): () => void {
  const text = document.activeElement?.closest('[contenteditable="true"]');
  const selection = getSelection();
  const caret = text && selection?.rangeCount ? selection.getRangeAt(0).cloneRange() : undefined;
  return () => {
    if (!caret || document.activeElement !== text || !text?.contains(caret.startContainer)) return;
    selection?.removeAllRanges();
    selection?.addRange(caret);
  };
}

/**
 * On unmount, returns focus to the first candidate that takes it: to what had it before, and then to what opened the
 * menu or panel around that, unless the caller puts others among them.
 */
export function useFocusReturn(getCandidates: (focusedBefore: Element[]) => Candidates = (before) => before): void {
  // A menu closes with the choice that opened the dialog, and its item can't take focus back.
  const [focusedBefore] = useState(() => withOpeners(document.activeElement));
  const [place] = useState(() => getPlace(focusedBefore.at(-1)));
  const [restoreCaret] = useState(rememberCaret);
  const findCandidates = useEffectEvent(getCandidates);

  useEffect(
    () => () => {
      // Whatever has taken focus meanwhile keeps it, such as the next dialog.
      const isFocusFree = !document.activeElement || document.activeElement === document.body;
      if (!isFocusFree) return;
      const candidates = findCandidates(focusedBefore);
      if (candidates.some(takesFocus)) restoreCaret();
      else if (candidates.length > 0) getSuccessors(place).some(takesFocus);
    },
    [focusedBefore, place, restoreCaret],
  );
}
