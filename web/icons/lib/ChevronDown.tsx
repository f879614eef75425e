// Written by scripts/icons.mjs.
import { renderOutline } from "../render-icon";
import type { IconComponent } from "../icon-component";

/**
 * One stroke through (6, 9), (12, 15) and (18, 9).
 */
export const ChevronDown: IconComponent = (props) =>
  renderOutline(props, "M6 9l6 6l6-6");
