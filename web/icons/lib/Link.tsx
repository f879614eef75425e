// Written by scripts/icons.mjs.
import { renderOutline } from "../render-icon";
import type { IconComponent } from "../icon-component";

/**
 * Two open chain links with a diagonal bar between them; takesTitle is switched on for this
 * drawing.
 */
export const Link: IconComponent = (props) =>
  renderOutline(props, "M11 6l1.5-1.5a5 5 0 0 1 8.415 3.51A5 5 0 0 1 19.5 11.5L18 13M13 18l-1.5 1.5a5 5 0 0 1-8.415-3.51A5 5 0 0 1 4.5 12.5L6 11M9 15l6-6", { takesTitle: true });
