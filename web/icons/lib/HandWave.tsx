// Written by scripts/icons.mjs.
import { renderOutline, useDrawingId } from "../render-icon";
import type { IconComponent } from "../icon-component";

/**
 * A raised hand, clipped to the full 24 by 24 area. useDrawingId is a hook, so it must be called
 * unconditionally on each render.
 */
export const HandWave: IconComponent = (props) =>
  renderOutline(props, "M18 11V6a2 2 0 0 0-2-2a2 2 0 0 0-2 2M14 10V4a2 2 0 0 0-2-2a2 2 0 0 0-2 2v2M10 10.5V6a2 2 0 0 0-2-2a2 2 0 0 0-2 2v8M18 8a2 2 0 1 1 4 0v6a8 8 0 0 1-8 8h-2c-2.8 0-4.5-.86-5.99-2.34l-3.6-3.6a2 2 0 0 1 2.83-2.82L7 15", { clip: { id: useDrawingId(), area: [0, 0, 24, 24] } });
