// Written by scripts/icons.mjs.
import { drawOutline } from "../draw-icon";
import type { IconComponent } from "../icon-component";

export const PowerSettings: IconComponent = (props) =>
  drawOutline(props, "M12 2v10M18.4 6.6a9 9 0 1 1-12.77 .04");
