// Written by scripts/icons.mjs.
import { renderOutline } from "../render-icon";
import type { IconComponent } from "../icon-component";

/**
 * The shaft leaves the arrow tip at (4,9), bends round with radius 5.5 and returns to x 11 at y
 * 20.
 */
export const Undo: IconComponent = (props) =>
  renderOutline(props, "M9 14L4 9l5-5M4 9h10.5a5.5 5.5 0 0 1 5.5 5.5a5.5 5.5 0 0 1-5.5 5.5H11");
