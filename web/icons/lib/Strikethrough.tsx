// Written by scripts/icons.mjs.
import { renderOutline } from "../render-icon";
import type { IconComponent } from "../icon-component";

/**
 * Splits a letter S into two open strokes, with the horizontal line at y 12 passing between them.
 */
export const Strikethrough: IconComponent = (props) =>
  renderOutline(props, "M16 4H9a3 3 0 0 0-2.83 4M14 12a4 4 0 0 1 0 8H6M4 12L20 12");
