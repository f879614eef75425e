// Written by scripts/icons.mjs.
import { drawOutline } from "../draw-icon";
import type { IconComponent } from "../icon-component";

export const CheckFilled: IconComponent = (props) =>
  drawOutline(props, "M20 6L9 17l-5-5");
