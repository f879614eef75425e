// Written by scripts/icons.mjs.
import { renderOutline } from "../render-icon";
import type { IconComponent } from "../icon-component";

/**
 * L-shaped axes with three bars of heights 3, 12 and 8.
 */
export const Report: IconComponent = (props) =>
  renderOutline(props, "M3 3v16a2 2 0 0 0 2 2h16M18 17V9M13 17V5M8 17v-3");
