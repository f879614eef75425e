// Written by scripts/icons.mjs.
import { outlineIcon } from "../draw-icon";
import type { IconComponent } from "../icon-component";

export const ChevronDown: IconComponent = outlineIcon("M6 9l6 6 6-6");
