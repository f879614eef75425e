// Written by scripts/icons.mjs.
import { drawOutline } from "../draw-icon";
import type { IconComponent } from "../icon-component";

export const Remove: IconComponent = (props) =>
  drawOutline(props, "M5 12h14");
