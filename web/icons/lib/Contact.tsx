/*
 * Draws a card with a radius 2 head at (8.5, 10), two short lines beside it and a long one below.
 */
import { renderOutline } from "../render-icon";
import type { IconComponent } from "../icon-component";

export const Contact: IconComponent = (props) =>
  renderOutline(
    props,
    "M5 4h14a3 3 0 0 1 3 3v10a3 3 0 0 1-3 3H5a3 3 0 0 1-3-3V7a3 3 0 0 1 3-3zM6.5 10a2 2 0 1 0 4 0 2 2 0 1 0-4 0zM15 8h3M15 12h3M6.5 16H18",
  );
