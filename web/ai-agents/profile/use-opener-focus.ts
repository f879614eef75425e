import { type RefObject, useLayoutEffect, useRef } from "react";
import { isFocusFree } from "@/design-system/focus/focus-return";

/** Gives the focus back to what opened an editor, once the editor has closed with it. */
export function useOpenerFocus<Opener extends HTMLElement>(): {
  openerRef: RefObject<Opener | null>;
  requestFocusReturn: () => void;
} {
  const openerRef = useRef<Opener>(null);
  const isRequested = useRef(false);
  useLayoutEffect(() => {
    if (!isRequested.current) return;
    isRequested.current = false;
    if (isFocusFree()) openerRef.current?.focus({ preventScroll: true });
  });
  return {
    openerRef,
    requestFocusReturn() {
      isRequested.current = true;
    },
  };
}
