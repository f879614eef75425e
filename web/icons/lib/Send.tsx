// Written by scripts/icons.mjs.
import { renderOutline, useDrawingId } from "../render-icon";
import type { IconComponent } from "../icon-component";

/**
 * Paper plane with a fold line towards its tip, clipped to the 24 by 24 area under a hook-supplied
 * id.
 */
export const Send: IconComponent = (props) =>
  renderOutline(props, "M10.03 15.76a3 3 0 0 0-1.8-1.8l-5.71-2.08a1 1 0 0 1 .1-1.8l17-7a1 1 0 0 1 1.3 1.3l-7 17a1 1 0 0 1-1.86-.04zM20.7 3.3L9.34 14.66", { clip: { id: useDrawingId(), area: [0, 0, 24, 24] } });
