import { type MouseEvent, useCallback } from "react";

const CONTROLS = "input, button, select, textarea, a";

/** For containers that can be clicked as a whole: leaves clicks on the controls inside alone. */
export function useInteractive<Element extends HTMLElement>({
  onClick,
}: {
  onClick?: (event: MouseEvent<Element>) => void;
}) {
  const handleInteractiveClick = useCallback(
    (event: MouseEvent<Element>) => {
      const { target, currentTarget } = event;
      // React also reports clicks in layers that were opened from here and stand elsewhere in the page.
      if (!(target instanceof globalThis.Element) || !currentTarget.contains(target)) return;
      const control = target.closest(CONTROLS);
      if (!control || control === currentTarget || !currentTarget.contains(control)) onClick?.(event);
    },
    [onClick],
  );
  return { handleInteractiveClick };
}
