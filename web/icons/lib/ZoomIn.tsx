// Written by scripts/icons.mjs.
import { renderOutline } from "../render-icon";
import type { IconComponent } from "../icon-component";

/**
 * The handle starts on the edge of the lens, which has radius 8 around (11,11), and a plus fills
 * its middle.
 */
export const ZoomIn: IconComponent = (props) =>
  renderOutline(props, "M3 11a8 8 0 1 0 16 0a8 8 0 1 0-16 0zM21 21L16.65 16.65M11 8L11 14M8 11L14 11");
