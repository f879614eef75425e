import { type KeyboardEvent, useLayoutEffect, useRef } from "react";
import { useFocusReturn } from "./focus-return";

interface BusyPlaceProps {
  /** Calls off what is loading. */
  onEscape?: () => void;
  onBlur?: () => void;
}

/** Has the focus while a dialog or panel is loading, so that no key acts on the page behind it. */
export function BusyPlace({ onEscape, onBlur }: BusyPlaceProps) {
  const ref = useRef<HTMLDivElement>(null);
  // What has loaded takes it, and gives it back in the end.
  const { giveBack } = useFocusReturn(() => []);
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
  const props = { ref, onBlur, onKeyDown: handleKey, tabIndex: -1, style: { position: "fixed" } } as const;
  return <div {...props} role="dialog" aria-busy aria-label="Loading" />;
}
