// Written by scripts/icons.mjs.
import { renderOutline } from "../render-icon";
import type { IconComponent } from "../icon-component";

/**
 * One stroke through (18, 15), (12, 9) and (6, 15).
 */
export const ChevronUp: IconComponent = (props) =>
  renderOutline(props, "M18 15l-6-6l-6 6");
