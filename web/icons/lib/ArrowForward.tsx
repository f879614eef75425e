// Written by scripts/icons.mjs.
import { outlineIcon } from "../draw-icon";
import type { IconComponent } from "../icon-component";

export const ArrowForward: IconComponent = outlineIcon("M5 12h14M12 5l7 7-7 7");
