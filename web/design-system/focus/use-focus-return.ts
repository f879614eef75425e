import { useEffect, useEffectEvent, useState } from "react";
import { focusSuccessor, followRemoval, getPlace, isFocusFree, takesFocus } from "./focus-successor";

type Candidates = (Element | null | undefined)[];

/** The element, then what opened the menu or panel around it, and so on. */
function withOpeners(element: Element | null): Element[] {
  if (!element || element === document.body) return [];
  const layerId = element.closest('[role="menu"], [role="dialog"]')?.id;
  const opener = layerId ? document.querySelector(`[aria-controls="${CSS.escape(layerId)}"]`) : null;
  return [element, ...withOpeners(opener)];
}

/** Returns a function that puts the caret back into the text that has the focus now. */
export function rememberCaret(): () => void {
  const text = document.activeElement?.closest('[contenteditable="true"]');
  const selection = getSelection();
  const caret = text && selection?.rangeCount ? selection.getRangeAt(0).cloneRange() : undefined;
  return () => {
    if (!caret || document.activeElement !== text || !text?.contains(caret.startContainer)) return;
    selection?.removeAllRanges();
    selection?.addRange(caret);
  };
}

/** What returns the focus from each open layer, the newest last. */
const returns: (() => void)[] = [];

/**
 * On unmount, returns focus to the first candidate that takes it: to what had it before, and then to what opened the
 * menu or panel around that, unless the caller puts others among them.
 */
export function useFocusReturn(getCandidates: (focusedBefore: Element[]) => Candidates = (before) => before): void {
  // A menu closes with the choice that opened the dialog, and its item can't take focus back.
  const [focusedBefore] = useState(() => withOpeners(document.activeElement));
  const [place] = useState(() => getPlace(focusedBefore.at(-1)));
  const [restoreCaret] = useState(rememberCaret);
  const [returnFromBelow] = useState(() => returns.at(-1));
  const findCandidates = useEffectEvent(getCandidates);

  useEffect(() => {
    function returnFocus(): void {
      // Whatever has taken focus meanwhile keeps it, such as the next dialog.
      if (!isFocusFree()) return;
      const candidates = findCandidates(focusedBefore);
      if (candidates.some(takesFocus)) {
        restoreCaret();
        followRemoval(document.activeElement, place);
      } else if (candidates.length === 0) return;
      // It has taken the place of another dialog, as the news of a success does.
      else if (returnFromBelow && !returns.includes(returnFromBelow)) returnFromBelow();
      else focusSuccessor(place);
    }
    returns.push(returnFocus);
    return () => {
      returns.splice(returns.indexOf(returnFocus), 1);
      returnFocus();
    };
  }, [focusedBefore, place, restoreCaret, returnFromBelow]);
}
