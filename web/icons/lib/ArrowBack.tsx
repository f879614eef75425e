// Written by scripts/icons.mjs.
import { outlineIcon } from "../draw-icon";
import type { IconComponent } from "../icon-component";

export const ArrowBack: IconComponent = outlineIcon("M12 19l-7-7 7-7M19 12H5");
