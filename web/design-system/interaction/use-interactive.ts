import { type MouseEvent, useCallback } from "react";

const CONTROLS = "input, button, select, textarea, a, label, [role=button], [role=checkbox]";

/** Whether the click was on the container's own content, rather than on a control inside it. */
export function isContainerClick({ target, currentTarget }: MouseEvent): boolean {
  // React also bubbles clicks from portals opened here, which are elsewhere in the DOM.
  if (!(target instanceof Element) || !currentTarget.contains(target)) return false;
  const control = target.closest(CONTROLS);
  return !control || control === currentTarget || !currentTarget.contains(control);
}

/** For clickable containers: ignores clicks on the controls inside. @public */
export function useInteractive<Element extends HTMLElement>({
  onClick,
}: {
  onClick?: (event: MouseEvent<Element>) => void;
}) {
  const handleInteractiveClick = useCallback(
    (event: MouseEvent<Element>) => {
      if (isContainerClick(event)) onClick?.(event);
    },
    [onClick],
  );
  return { handleInteractiveClick };
}
