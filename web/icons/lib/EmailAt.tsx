// Written by scripts/icons.mjs.
import { renderOutline } from "../render-icon";
import type { IconComponent } from "../icon-component";

/**
 * The tail drops from (16, 8), hooks round at radius 3 and becomes the outer ring.
 */
export const EmailAt: IconComponent = (props) =>
  renderOutline(props, "M8 12a4 4 0 1 0 8 0a4 4 0 1 0-8 0zM16 8v5a3 3 0 0 0 6 0v-1a10 10 0 1 0-4 8");
