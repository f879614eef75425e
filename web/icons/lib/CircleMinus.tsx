// Written by scripts/icons.mjs.
import { renderOutline } from "../render-icon";
import type { IconComponent } from "../icon-component";

/**
 * The bar runs from x 8 to 16, centred inside the ring.
 */
export const CircleMinus: IconComponent = (props) =>
  renderOutline(props, "M2 12a10 10 0 1 0 20 0a10 10 0 1 0-20 0zM8 12h8");
