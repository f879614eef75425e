// Written by scripts/icons.mjs.
import { drawOutline } from "../draw-icon";
import type { IconComponent } from "../icon-component";

export const TextBlock: IconComponent = (props) =>
  drawOutline(props, "M21 5H3M15 12H3M17 19H3");
