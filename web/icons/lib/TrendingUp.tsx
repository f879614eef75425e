// Written by scripts/icons.mjs.
import { outlineIcon } from "../draw-icon";
import type { IconComponent } from "../icon-component";

export const TrendingUp: IconComponent = outlineIcon("M16 7h6v6M22 7l-8.5 8.5-5-5L2 17");
