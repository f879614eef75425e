// Written by scripts/icons.mjs.
import { outlineIcon } from "../draw-icon";
import type { IconComponent } from "../icon-component";

/**
 * outlineIcon takes just the path and runs once, when the module loads.
 */
export const Check: IconComponent = outlineIcon("M20 6L9 17l-5-5");
