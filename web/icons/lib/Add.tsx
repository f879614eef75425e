// Written by scripts/icons.mjs.
import { outlineIcon } from "../draw-icon";
import type { IconComponent } from "../icon-component";

export const Add: IconComponent = outlineIcon("M5 12h14M12 5v14");
