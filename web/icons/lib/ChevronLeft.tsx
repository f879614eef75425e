// Written by scripts/icons.mjs.
import { renderOutline } from "../render-icon";
import type { IconComponent } from "../icon-component";

/**
 * One stroke through (15, 18), (9, 12) and (15, 6).
 */
export const ChevronLeft: IconComponent = (props) =>
  renderOutline(props, "M15 18l-6-6l6-6");
