// Written by scripts/icons.mjs.
import { outlineIcon } from "../draw-icon";
import type { IconComponent } from "../icon-component";

export const ArrowUpward: IconComponent = outlineIcon("M5 12l7-7 7 7M12 19V5");
