// Written by scripts/icons.mjs.
import { renderOutline } from "../render-icon";
import type { IconComponent } from "../icon-component";

/**
 * Head and shaft are separate strokes that must meet at (5, 12).
 */
export const ArrowBack: IconComponent = (props) =>
  renderOutline(props, "M12 19l-7-7l7-7M19 12H5");
