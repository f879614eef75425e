import { type FocusEvent, useEffect, useEffectEvent, useState } from "react";

/**
 * Whether the focus is on what `belongs` to a component, such as a row or the actions that float beside it. Only a focus
 * that matches the selector counts; by default, that is the keyboard's. Attach the handlers to the component.
 */
export function useFocusWithin(belongs: (target: Element | null) => boolean | undefined, selector = ":focus-visible") {
  const [isFocusWithin, setIsFocusWithin] = useState(false);
  const checkFocus = useEffectEvent(() => setIsFocusWithin(belongs(document.activeElement) === true));
  // Browsers report no blur of a control that was removed with the focus, such as a button that its own press has hidden.
  useEffect(() => {
    if (!isFocusWithin) return;
    const handleEvent = () => checkFocus();
    for (const type of ["focusin", "pointerover"]) document.addEventListener(type, handleEvent, true);
    return () => {
      for (const type of ["focusin", "pointerover"]) document.removeEventListener(type, handleEvent, true);
    };
  }, [isFocusWithin]);
  const focusHandlers = {
    onFocus: ({ target }: FocusEvent) => void (target.matches(selector) && setIsFocusWithin(true)),
    onBlur: ({ relatedTarget }: FocusEvent) => void (belongs(relatedTarget) || setIsFocusWithin(false)),
  };
  return { isFocusWithin, focusHandlers };
}
