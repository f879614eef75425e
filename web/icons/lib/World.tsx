// Written by scripts/icons.mjs.
import { drawOutline } from "../draw-icon";
import type { IconComponent } from "../icon-component";

export const World: IconComponent = (props) =>
  drawOutline(props, "M2 12a10 10 0 1 0 20 0a10 10 0 1 0-20 0zM12 2a14.5 14.5 0 0 0 0 20a14.5 14.5 0 0 0 0-20M2 12h20");
