// Written by scripts/icons.mjs.
import { renderOutline } from "../render-icon";
import type { IconComponent } from "../icon-component";

/**
 * Two horizontal bars, offset sideways and joined by a slanted stem.
 */
export const Italic: IconComponent = (props) =>
  renderOutline(props, "M19 4L10 4M14 20L5 20M15 4L9 20");
