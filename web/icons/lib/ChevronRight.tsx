// Written by scripts/icons.mjs.
import { drawOutline } from "../draw-icon";
import type { IconComponent } from "../icon-component";

export const ChevronRight: IconComponent = (props) =>
  drawOutline(props, "M9 18l6-6l-6-6");
