import { type FocusEvent, useEffect, useRef } from "react";

/** Gives the focus back to a field that lost it by being disabled, as while a form is saved. Attach both handlers. */
export function useRegainedFocus() {
  const lost = useRef<HTMLElement>(null);
  useEffect(() => {
    if (!lost.current || lost.current.matches(":disabled")) return;
    if (document.activeElement === document.body) lost.current.focus({ preventScroll: true });
    lost.current = null;
  });
  return {
    onFocus() {
      lost.current = null;
    },
    onBlur({ target }: FocusEvent<HTMLElement>) {
      if (target.matches(":disabled")) lost.current = target;
    },
  };
}
