// Written by scripts/icons.mjs.
import { renderOutline, useDrawingId } from "../render-icon";
import type { IconComponent } from "../icon-component";

/**
 * The clip needs an id, and useDrawingId is a hook, so it must run on each render.
 */
export const ArrowsSort: IconComponent = (props) =>
  renderOutline(props, "M21 16l-4 4l-4-4M17 20V4M3 8l4-4l4 4M7 4v16", { clip: { id: useDrawingId(), area: [0, 0, 24, 24] } });
