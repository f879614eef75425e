// Written by scripts/icons.mjs.
import { outlineIcon } from "../draw-icon";
import type { IconComponent } from "../icon-component";

export const DoubleArrowDown: IconComponent = outlineIcon("M7 6l5 5 5-5M7 13l5 5 5-5");
