// Written by scripts/icons.mjs.
import { outlineIcon } from "../draw-icon";
import type { IconComponent } from "../icon-component";

export const ChevronUp: IconComponent = outlineIcon("M18 15l-6-6-6 6");
