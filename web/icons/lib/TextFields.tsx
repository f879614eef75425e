// Written by scripts/icons.mjs.
import { renderOutline } from "../render-icon";
import type { IconComponent } from "../icon-component";

/**
 * Draws a capital T whose crossbar turns down at both ends, with a foot line at y 20.
 */
export const TextFields: IconComponent = (props) =>
  renderOutline(props, "M12 4v16M4 7V5a1 1 0 0 1 1-1h14a1 1 0 0 1 1 1v2M9 20h6");
