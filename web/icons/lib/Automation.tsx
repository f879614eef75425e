// Written by scripts/icons.mjs.
import { renderOutline } from "../render-icon";
import type { IconComponent } from "../icon-component";

/**
 * The second half is the first turned 180 degrees about (12, 12): (15.914, 4) pairs with (8.086,
 * 20), so edit both together.
 */
export const Automation: IconComponent = (props) =>
  renderOutline(props, "M15.914 4a1.5 1.5 0 0 0-2.474-1.561l-9 9A1.5 1.5 0 0 0 5.5 14h4.002a.5 .5 0 0 1 .471 .666L8.086 20a1.5 1.5 0 0 0 2.475 1.56l9-9A1.5 1.5 0 0 0 18.5 10h-3.997a.5 .5 0 0 1-.472-.667z");
