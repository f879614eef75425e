// Written by scripts/icons.mjs.
import { outlineIcon } from "../draw-icon";
import type { IconComponent } from "../icon-component";

export const Transfer: IconComponent = outlineIcon("M16 3l4 4-4 4M20 7H4M8 21l-4-4 4-4M4 17h16");
