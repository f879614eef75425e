import { type RefObject, useEffect, useState } from "react";
import { useLatest } from "@/foundation/react/use-latest";

/** When the component goes away, focus returns to `target`, or to where it was before. */
export function useFocusReturn(target: RefObject<HTMLElement | null> | undefined): void {
  const [focusedBefore] = useState(() => document.activeElement);
  const latest = useLatest(target);
  useEffect(
    () => () => {
      const wanted = latest.current?.current;
      const element = wanted?.isConnected ? wanted : focusedBefore;
      // Whatever has taken focus meanwhile keeps it, such as the next dialog.
      const isFocusFree = !document.activeElement || document.activeElement === document.body;
      if (isFocusFree && element instanceof HTMLElement && element.isConnected) element.focus();
    },
    [focusedBefore, latest],
  );
}
