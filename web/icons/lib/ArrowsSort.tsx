// Written by scripts/icons.mjs.
import { outlineIcon } from "../draw-icon";
import type { IconComponent } from "../icon-component";

export const ArrowsSort: IconComponent = outlineIcon("M21 16l-4 4-4-4M17 20V4M3 8l4-4 4 4M7 4v16", { clip: [0, 0, 24, 24] });
