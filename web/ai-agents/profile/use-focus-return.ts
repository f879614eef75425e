import { type RefObject, useLayoutEffect, useRef } from "react";

/** Gives the focus back to what opened an editor, once a key has closed it. */
export function useFocusReturn<Opener extends HTMLElement>(): {
  openerRef: RefObject<Opener | null>;
  requestFocusReturn: () => void;
} {
  const openerRef = useRef<Opener>(null);
  const isRequested = useRef(false);
  useLayoutEffect(() => {
    if (!isRequested.current) return;
    isRequested.current = false;
    openerRef.current?.focus({ preventScroll: true });
  });
  return {
    openerRef,
    requestFocusReturn() {
      isRequested.current = true;
    },
  };
}
