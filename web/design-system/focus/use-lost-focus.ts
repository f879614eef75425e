import { useEffect, useEffectEvent } from "react";

/**
 * Calls back once the focus is elsewhere. Browsers report no blur of a control that was removed with the focus, such as
 * a button that its own press has hidden.
 */
export function useLostFocus(
  isInside: boolean,
  belongs: (focused: Element | null) => boolean,
  onLost: () => void,
): void {
  const check = useEffectEvent(() => {
    if (!belongs(document.activeElement)) onLost();
  });
  useEffect(() => {
    if (!isInside) return;
    const handleFocus = () => check();
    for (const type of ["focusin", "pointerover"]) document.addEventListener(type, handleFocus, true);
    return () => {
      for (const type of ["focusin", "pointerover"]) document.removeEventListener(type, handleFocus, true);
    };
  }, [isInside]);
}
