// Written by scripts/icons.mjs.
import { renderOutline } from "../render-icon";
import type { IconComponent } from "../icon-component";

/**
 * The handle ends at 16.66 16.66, right on the radius 8 lens.
 */
export const Search: IconComponent = (props) =>
  renderOutline(props, "M21 21l-4.34-4.34M3 11a8 8 0 1 0 16 0a8 8 0 1 0-16 0z");
