import type { MouseEvent } from "react";

const OWN_TARGETS = "a, button, li";

/** A click handler for a card's surface. It ignores its controls, item rows and portals, and text selection. */
export const onSurfaceClick =
  (handle: () => void) =>
  ({ target, currentTarget }: MouseEvent<HTMLElement>): void => {
    if (!(target instanceof Element) || !currentTarget.contains(target) || target.closest(OWN_TARGETS)) return;
    const selection = getSelection();
    if (!selection?.toString() || !currentTarget.contains(selection.anchorNode)) handle();
  };
