// Written by scripts/icons.mjs.
import { renderOutline } from "../render-icon";
import type { IconComponent } from "../icon-component";

/**
 * Two diagonals from 6 to 18 cross at (12, 12).
 */
export const Close: IconComponent = (props) =>
  renderOutline(props, "M18 6L6 18M6 6l12 12");
