// Written by scripts/icons.mjs.
import { renderOutline } from "../render-icon";
import type { IconComponent } from "../icon-component";

/**
 * The handset is one outline: a radius 18 arc forms its back and a radius 14 arc its inside,
 * ending on the starting point.
 */
export const Call: IconComponent = (props) =>
  renderOutline(props, "M13.832 16.568a1 1 0 0 0 1.213-.303l.355-.465A2 2 0 0 1 17 15h3a2 2 0 0 1 2 2v3a2 2 0 0 1-2 2A18 18 0 0 1 2 4a2 2 0 0 1 2-2h3a2 2 0 0 1 2 2v3a2 2 0 0 1-.8 1.6l-.468 .351a1 1 0 0 0-.292 1.233a14 14 0 0 0 6.392 6.384");
