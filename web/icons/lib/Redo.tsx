// Written by scripts/icons.mjs.
import { renderOutline } from "../render-icon";
import type { IconComponent } from "../icon-component";

/**
 * Arrowhead at the right; the line loops back on the left with radius 5.5 arcs.
 */
export const Redo: IconComponent = (props) =>
  renderOutline(props, "M15 14l5-5l-5-5M20 9H9.5A5.5 5.5 0 0 0 4 14.5A5.5 5.5 0 0 0 9.5 20H13");
