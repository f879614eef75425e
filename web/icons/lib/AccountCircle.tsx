// Written by scripts/icons.mjs.
import { renderOutline } from "../render-icon";
import type { IconComponent } from "../icon-component";

/**
 * The ring is two half arcs because one arc cannot end where it starts; the shoulders stop at y
 * 20.662, on that ring.
 */
export const AccountCircle: IconComponent = (props) =>
  renderOutline(props, "M2 12a10 10 0 1 0 20 0a10 10 0 1 0-20 0zM9 10a3 3 0 1 0 6 0a3 3 0 1 0-6 0zM7 20.662V19a2 2 0 0 1 2-2h6a2 2 0 0 1 2 2v1.662");
