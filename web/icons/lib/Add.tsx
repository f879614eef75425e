// Written by scripts/icons.mjs.
import { drawOutline } from "../draw-icon";
import type { IconComponent } from "../icon-component";

/**
 * Two 14-unit strokes cross at (12, 12), drawn through drawOutline from draw-icon.
 */
export const Add: IconComponent = (props) =>
  drawOutline(props, "M5 12h14M12 5v14");
