// Written by scripts/icons.mjs.
import { outlineIcon } from "../draw-icon";
import type { IconComponent } from "../icon-component";

export const Reply: IconComponent = outlineIcon("M20 18v-2a4 4 0 0 0-4-4H4M9 17l-5-5 5-5");
