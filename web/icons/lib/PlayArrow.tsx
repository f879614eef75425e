// Written by scripts/icons.mjs.
import { renderOutline } from "../render-icon";
import type { IconComponent } from "../icon-component";

/**
 * Right-pointing triangle whose corners are rounded with arcs of radius 2.
 */
export const PlayArrow: IconComponent = (props) =>
  renderOutline(props, "M5 5a2 2 0 0 1 3.008-1.728l11.997 6.998a2 2 0 0 1 .003 3.458l-12 7A2 2 0 0 1 5 19z");
