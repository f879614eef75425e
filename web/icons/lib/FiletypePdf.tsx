/*
 * Draws a complete page, its folded corner as a separate stroke from (14, 2), and a curved closed
 * mark inside.
 */
import { renderOutline } from "../render-icon";
import type { IconComponent } from "../icon-component";

export const FiletypePdf: IconComponent = (props) =>
  renderOutline(
    props,
    "M6 22a2 2 0 0 1-2-2V4a2 2 0 0 1 2-2h8a2.4 2.4 0 0 1 1.704.706l3.588 3.588A2.4 2.4 0 0 1 20 8v12a2 2 0 0 1-2 2zM14 2v5a1 1 0 0 0 1 1h5M8.5 18c2-1.2 3.4-3.9 3.4-6.6 0 2.8 1.4 4.6 3.8 5.1-2.5 0-5 .5-7.2 1.5z",
  );
