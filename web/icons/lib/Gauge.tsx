/*
 * Strokes a dial as one path: outer ring, small hub, needle to the upper right, inner arc.
 */
import { renderOutline } from "../render-icon";
import type { IconComponent } from "../icon-component";

export const Gauge: IconComponent = (props) =>
  renderOutline(
    props,
    "M2 12a10 10 0 1 0 20 0 10 10 0 1 0-20 0zM10.5 13.5a1.5 1.5 0 1 0 3 0 1.5 1.5 0 1 0-3 0zM13.1 12.4 16 9.5M6.5 12a5.5 5.5 0 0 1 5.5-5.5",
  );
