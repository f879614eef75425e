import { type FocusEvent, useEffect, useRef } from "react";
import { isFocusFree } from "./focus-return";
import { silence } from "./typing";

/** Gives the focus back to a field that lost it by being disabled, as while a form is saved. Attach both handlers. */
export function useRegainedFocus() {
  const lost = useRef<HTMLElement>(null);
  useEffect(() => {
    if (!lost.current || lost.current.matches(":disabled")) return;
    if (isFocusFree()) lost.current.focus({ preventScroll: true });
    lost.current = null;
  });
  return {
    onFocus() {
      lost.current = null;
    },
    onBlur({ target }: FocusEvent<HTMLElement>) {
      if (!target.matches(":is(input, textarea, select):disabled")) return;
      lost.current = target;
      // No other field gets what is typed meanwhile.
      silence();
    },
  };
}
