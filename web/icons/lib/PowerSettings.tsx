// Written by scripts/icons.mjs.
import { renderOutline } from "../render-icon";
import type { IconComponent } from "../icon-component";

/**
 * Ring of radius 9, left open at the top around the bar.
 */
export const PowerSettings: IconComponent = (props) =>
  renderOutline(props, "M12 2v10M18.4 6.6a9 9 0 1 1-12.77 .04");
