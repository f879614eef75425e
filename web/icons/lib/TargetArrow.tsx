// Written by scripts/icons.mjs.
import { renderOutline } from "../render-icon";
import type { IconComponent } from "../icon-component";

/**
 * Plants a flag near the centre of two rings, both left open at the top to make room for it.
 */
export const TargetArrow: IconComponent = (props) =>
  renderOutline(props, "M12 13V2l8 4l-8 4M20.561 10.222a9 9 0 1 1-12.55-5.29M8.002 9.997a5 5 0 1 0 8.9 2.02");
