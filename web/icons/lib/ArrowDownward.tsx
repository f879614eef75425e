// Written by scripts/icons.mjs.
import { renderOutline } from "../render-icon";
import type { IconComponent } from "../icon-component";

/**
 * Shaft and head are separate strokes that must meet at (12, 19).
 */
export const ArrowDownward: IconComponent = (props) =>
  renderOutline(props, "M12 5v14M19 12l-7 7l-7-7");
