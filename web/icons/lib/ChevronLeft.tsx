// Written by scripts/icons.mjs.
import { drawOutline } from "../draw-icon";
import type { IconComponent } from "../icon-component";

export const ChevronLeft: IconComponent = (props) =>
  drawOutline(props, "M15 18l-6-6l6-6");
