// Written by scripts/icons.mjs.
import { renderOutline } from "../render-icon";
import type { IconComponent } from "../icon-component";

/**
 * Shaft and head are separate strokes that must meet at (19, 12).
 */
export const ArrowForward: IconComponent = (props) =>
  renderOutline(props, "M5 12h14M12 5l7 7l-7 7");
