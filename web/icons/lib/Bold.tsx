// Written by scripts/icons.mjs.
import { renderOutline } from "../render-icon";
import type { IconComponent } from "../icon-component";

/**
 * One stroke draws both bowls; the lower starts at x 15 and the upper at 14, so the lower bulges
 * further.
 */
export const Bold: IconComponent = (props) =>
  renderOutline(props, "M6 12h9a4 4 0 0 1 0 8H7a1 1 0 0 1-1-1V5a1 1 0 0 1 1-1h7a4 4 0 0 1 0 8");
