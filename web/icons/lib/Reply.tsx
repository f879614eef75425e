// Written by scripts/icons.mjs.
import { renderOutline } from "../render-icon";
import type { IconComponent } from "../icon-component";

/**
 * Arrowhead at the left, with the line curving down at the right.
 */
export const Reply: IconComponent = (props) =>
  renderOutline(props, "M20 18v-2a4 4 0 0 0-4-4H4M9 17l-5-5l5-5");
