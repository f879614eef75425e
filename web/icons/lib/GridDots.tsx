// Written by scripts/icons.mjs.
import { renderOutline } from "../render-icon";
import type { IconComponent } from "../icon-component";

/**
 * Nine circles of radius 1 in a three by three grid, centred at 5, 12 and 19 on both axes; two
 * half arcs make each.
 */
export const GridDots: IconComponent = (props) =>
  renderOutline(props, "M11 5a1 1 0 1 0 2 0a1 1 0 1 0-2 0zM18 5a1 1 0 1 0 2 0a1 1 0 1 0-2 0zM4 5a1 1 0 1 0 2 0a1 1 0 1 0-2 0zM11 12a1 1 0 1 0 2 0a1 1 0 1 0-2 0zM18 12a1 1 0 1 0 2 0a1 1 0 1 0-2 0zM4 12a1 1 0 1 0 2 0a1 1 0 1 0-2 0zM11 19a1 1 0 1 0 2 0a1 1 0 1 0-2 0zM18 19a1 1 0 1 0 2 0a1 1 0 1 0-2 0zM4 19a1 1 0 1 0 2 0a1 1 0 1 0-2 0z");
