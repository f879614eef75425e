// Written by scripts/icons.mjs.
import { renderOutline } from "../render-icon";
import type { IconComponent } from "../icon-component";

/**
 * Two half loops with arrowheads, pointing right on top and left at the bottom.
 */
export const Repeat: IconComponent = (props) =>
  renderOutline(props, "M17 2l4 4l-4 4M3 11v-1a4 4 0 0 1 4-4h14M7 22l-4-4l4-4M21 13v1a4 4 0 0 1-4 4H3");
