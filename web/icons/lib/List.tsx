// Written by scripts/icons.mjs.
import { renderOutline } from "../render-icon";
import type { IconComponent } from "../icon-component";

/**
 * Rows at y 5, 12 and 19; each bullet is a 0.01-long stroke.
 */
export const List: IconComponent = (props) =>
  renderOutline(props, "M3 5h.01M3 12h.01M3 19h.01M8 5h13M8 12h13M8 19h13");
