// Written by scripts/icons.mjs.
import { outlineIcon } from "../draw-icon";
import type { IconComponent } from "../icon-component";

export const CodeBlack: IconComponent = outlineIcon("M18 16l4-4-4-4M6 8l-4 4 4 4M14.5 4l-5 16");
