import { type KeyboardEvent, useLayoutEffect, useRef, useState } from "react";
import { rememberFocus, useFocusReturn } from "./focus-return";

interface BusyPlaceProps {
  /** Calls off what is loading. */
  onEscape?: () => void;
  onBlur?: () => void;
}

/** Has the focus while a dialog or panel is loading, so that no key acts on the page behind it. */
export function BusyPlace({ onEscape, onBlur }: BusyPlaceProps) {
  const ref = useRef<HTMLDivElement>(null);
  const [{ giveBack }] = useState(rememberFocus);
  // What has loaded takes it.
  useFocusReturn(() => []);
  useLayoutEffect(() => {
    // An editor would take the focus back for its caret.
    getSelection()?.removeAllRanges();
    ref.current?.focus({ preventScroll: true });
  }, []);

  function handleKey(event: KeyboardEvent): void {
    event.stopPropagation();
    if (event.key !== "Escape" || !onEscape) return;
    onEscape();
    giveBack();
  }
  return (
    <div
      ref={ref}
      role="dialog"
      aria-busy
      aria-label="Loading"
      tabIndex={-1}
      style={{ position: "fixed" }}
      onKeyDown={handleKey}
      onBlur={onBlur}
    />
  );
}
