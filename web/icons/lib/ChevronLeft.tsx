// Written by scripts/icons.mjs.
import { outlineIcon } from "../draw-icon";
import type { IconComponent } from "../icon-component";

export const ChevronLeft: IconComponent = outlineIcon("M15 18l-6-6 6-6");
