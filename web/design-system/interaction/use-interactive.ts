import { type MouseEvent, useCallback } from "react";

const CONTROLS = "input, button, select, textarea, a";

/** For clickable containers: ignores clicks on the controls inside. */
export function useInteractive<Element extends HTMLElement>({
  onClick,
}: {
  onClick?: (event: MouseEvent<Element>) => void;
}) {
  const handleInteractiveClick = useCallback(
    (event: MouseEvent<Element>) => {
      const { target, currentTarget } = event;
      // React also bubbles clicks from portals opened here, which are elsewhere in the DOM.
      if (!(target instanceof globalThis.Element) || !currentTarget.contains(target)) return;
      const control = target.closest(CONTROLS);
      if (!control || control === currentTarget || !currentTarget.contains(control)) onClick?.(event);
    },
    [onClick],
  );
  return { handleInteractiveClick };
}
