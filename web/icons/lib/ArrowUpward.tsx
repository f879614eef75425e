// Written by scripts/icons.mjs.
import { drawOutline } from "../draw-icon";
import type { IconComponent } from "../icon-component";

export const ArrowUpward: IconComponent = (props) =>
  drawOutline(props, "M5 12l7-7l7 7M12 19V5");
