// Written by scripts/icons.mjs.
import { outlineIcon } from "../draw-icon";
import type { IconComponent } from "../icon-component";

export const ArrowDownward: IconComponent = outlineIcon("M12 5v14M19 12l-7 7-7-7");
