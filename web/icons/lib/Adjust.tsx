/*
 * Draws three slider rows whose lines stop at the knob's edge: the top one breaks from x 12 to 16,
 * its circle's width.
 */
import { renderOutline } from "../render-icon";
import type { IconComponent } from "../icon-component";

export const Adjust: IconComponent = (props) =>
  renderOutline(
    props,
    "M4 6h8M16 6h4M12 6a2 2 0 1 0 4 0 2 2 0 1 0-4 0zM4 12h2M10 12h10M6 12a2 2 0 1 0 4 0 2 2 0 1 0-4 0zM4 18h11M19 18h1M15 18a2 2 0 1 0 4 0 2 2 0 1 0-4 0z",
  );
