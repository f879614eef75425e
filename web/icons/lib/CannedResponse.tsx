// Written by scripts/icons.mjs.
import { renderOutline } from "../render-icon";
import type { IconComponent } from "../icon-component";

/**
 * Both slanted strokes lean by 2 units, 10 to 8 and 16 to 14, so they stay parallel.
 */
export const CannedResponse: IconComponent = (props) =>
  renderOutline(props, "M4 9L20 9M4 15L20 15M10 3L8 21M16 3L14 21");
