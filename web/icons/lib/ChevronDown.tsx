// Written by scripts/icons.mjs.
import { drawOutline } from "../draw-icon";
import type { IconComponent } from "../icon-component";

export const ChevronDown: IconComponent = (props) =>
  drawOutline(props, "M6 9l6 6l6-6");
