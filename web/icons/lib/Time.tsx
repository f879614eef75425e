// Written by scripts/icons.mjs.
import { outlineIcon } from "../draw-icon";
import type { IconComponent } from "../icon-component";

/**
 * outlineIcon runs once when the module loads, and its result is the component: a ring with two
 * clock hands.
 */
export const Time: IconComponent = outlineIcon("M2 12a10 10 0 1 0 20 0 10 10 0 1 0-20 0zM12 6v6l4 2");
