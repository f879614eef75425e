import { type KeyboardEvent, useLayoutEffect, useRef, useState } from "react";
import { createPortal } from "react-dom";
import { rememberFocus, useFocusReturn } from "./focus-return";

interface BusyPlaceProps {
  /** Calls off what is loading. */
  onEscape?: () => void;
}

/** Has the focus while a dialog or panel is loading, so that no key acts on the page behind it. */
export function BusyPlace({ onEscape }: BusyPlaceProps) {
  const ref = useRef<HTMLDivElement>(null);
  const [{ giveBack }] = useState(rememberFocus);
  // What has loaded takes it.
  useFocusReturn(() => []);
  useLayoutEffect(() => ref.current?.focus({ preventScroll: true }), []);

  function handleKey(event: KeyboardEvent): void {
    event.stopPropagation();
    if (event.key !== "Escape" || !onEscape) return;
    onEscape();
    giveBack();
  }
  return createPortal(
    <div ref={ref} role="dialog" aria-busy aria-label="Loading" tabIndex={-1} onKeyDown={handleKey} />,
    document.body,
  );
}
