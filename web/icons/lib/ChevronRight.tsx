// Written by scripts/icons.mjs.
import { renderOutline } from "../render-icon";
import type { IconComponent } from "../icon-component";

/**
 * One stroke through (9, 18), (15, 12) and (9, 6).
 */
export const ChevronRight: IconComponent = (props) =>
  renderOutline(props, "M9 18l6-6l-6-6");
