// Written by scripts/icons.mjs.
import { drawOutline } from "../draw-icon";
import type { IconComponent } from "../icon-component";

export const ChevronUp: IconComponent = (props) =>
  drawOutline(props, "M18 15l-6-6l-6 6");
