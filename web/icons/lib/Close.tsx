// Written by scripts/icons.mjs.
import { drawOutline } from "../draw-icon";
import type { IconComponent } from "../icon-component";

export const Close: IconComponent = (props) =>
  drawOutline(props, "M18 6L6 18M6 6l12 12");
