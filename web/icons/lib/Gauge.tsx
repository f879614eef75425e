// Written by scripts/icons.mjs.
import { outlineIcon } from "../draw-icon";
import type { IconComponent } from "../icon-component";

export const Gauge: IconComponent = outlineIcon("M12 14l4-4M3.34 19a10 10 0 1 1 17.32 0");
