import { useEffect, useEffectEvent, useState } from "react";
import { rememberFocus, returnLater } from "./focus-memory";
import { focusSuccessor, followRemoval, isFocusFree, takesFocus } from "./focus-successor";

type Candidates = (Element | null | undefined)[];

/** What returns the focus from each open layer, the newest last. */
const returns: (() => void)[] = [];

/**
 * On unmount, returns focus to the first candidate that takes it: to what had it before, and then to what opened the
 * menu or panel around that, unless the caller puts others among them.
 */
export function useFocusReturn(getCandidates: (focusedBefore: Element[]) => Candidates = (before) => before): void {
  // A menu closes with the choice that opened the dialog, and its item can't take focus back.
  const [{ origins: focusedBefore, place, restoreCaret }] = useState(rememberFocus);
  const [returnFromBelow] = useState(() => returns.at(-1));
  const findCandidates = useEffectEvent(getCandidates);

  useEffect(() => {
    function returnFocus(): void {
      const candidates = findCandidates(focusedBefore);
      // Whatever has taken focus meanwhile keeps it, such as the next dialog.
      if (returnLater(candidates) || !isFocusFree()) return;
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
