// Written by scripts/icons.mjs.
import { renderOutline, useDrawingId } from "../render-icon";
import type { IconComponent } from "../icon-component";

/**
 * Scalloped badge built from eight arcs of radius 4, with a tick inside; the clip gets its id from
 * the hook.
 */
export const RosetteDiscountCheck: IconComponent = (props) =>
  renderOutline(props, "M3.85 8.62a4 4 0 0 1 4.78-4.77a4 4 0 0 1 6.74 0a4 4 0 0 1 4.78 4.78a4 4 0 0 1 0 6.74a4 4 0 0 1-4.77 4.78a4 4 0 0 1-6.75 0a4 4 0 0 1-4.78-4.77a4 4 0 0 1 0-6.76M16 9l-5.5 5.5L8 12", { clip: { id: useDrawingId(), area: [0, 0, 24, 24] } });
