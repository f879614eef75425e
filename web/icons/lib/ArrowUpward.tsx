// Written by scripts/icons.mjs.
import { renderOutline } from "../render-icon";
import type { IconComponent } from "../icon-component";

/**
 * Head and shaft are separate strokes that must meet at (12, 5).
 */
export const ArrowUpward: IconComponent = (props) =>
  renderOutline(props, "M5 12l7-7l7 7M12 19V5");
