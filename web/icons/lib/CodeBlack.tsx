// Written by scripts/icons.mjs.
import { renderOutline } from "../render-icon";
import type { IconComponent } from "../icon-component";

/**
 * The slash goes from (14.5, 4) to (9.5, 20), so its middle is (12, 12).
 */
export const CodeBlack: IconComponent = (props) =>
  renderOutline(props, "M18 16l4-4l-4-4M6 8l-4 4l4 4M14.5 4l-5 16");
