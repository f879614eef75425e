// Written by scripts/icons.mjs.
import { renderOutline } from "../render-icon";
import type { IconComponent } from "../icon-component";

/**
 * Pairs two opposite arrows, the upper one pointing right at y 7 and the lower one left at y 17.
 */
export const Transfer: IconComponent = (props) =>
  renderOutline(props, "M16 3l4 4l-4 4M20 7H4M8 21l-4-4l4-4M4 17h16");
