// Written by scripts/icons.mjs.
import { renderOutline } from "../render-icon";
import type { IconComponent } from "../icon-component";

/**
 * Three lines start from the same left edge at x 3, with lengths 18, 12 and 14.
 */
export const TextBlock: IconComponent = (props) =>
  renderOutline(props, "M21 5H3M15 12H3M17 19H3");
