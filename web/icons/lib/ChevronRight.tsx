// Written by scripts/icons.mjs.
import { outlineIcon } from "../draw-icon";
import type { IconComponent } from "../icon-component";

export const ChevronRight: IconComponent = outlineIcon("M9 18l6-6-6-6");
