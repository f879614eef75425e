// Written by scripts/icons.mjs.
import { outlineIcon } from "../draw-icon";
import type { IconComponent } from "../icon-component";

export const ZoomIn: IconComponent = outlineIcon("M3 11a8 8 0 1 0 16 0 8 8 0 1 0-16 0zM21 21L16.65 16.65M11 8L11 14M8 11L14 11");
