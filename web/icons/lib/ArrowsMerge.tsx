// Written by scripts/icons.mjs.
import { renderOutline } from "../render-icon";
import type { IconComponent } from "../icon-component";

/**
 * The stem bends into the left branch; the right one stops at (15, 17), short of it.
 */
export const ArrowsMerge: IconComponent = (props) =>
  renderOutline(props, "M8 6l4-4l4 4M12 2v10.3a4 4 0 0 1-1.172 2.872L4 22M20 22l-5-5");
