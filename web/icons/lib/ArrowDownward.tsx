// Written by scripts/icons.mjs.
import { drawOutline } from "../draw-icon";
import type { IconComponent } from "../icon-component";

export const ArrowDownward: IconComponent = (props) =>
  drawOutline(props, "M12 5v14M19 12l-7 7l-7-7");
