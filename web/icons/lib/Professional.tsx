// Written by scripts/icons.mjs.
import { renderOutline, useDrawingId } from "../render-icon";
import type { IconComponent } from "../icon-component";

/**
 * Briefcase drawn on a 20 by 20 grid, so the viewBox and the clip area both use that size and must
 * change together. The hook supplies the clip id.
 */
export const Professional: IconComponent = (props) =>
  renderOutline(props, "M13.333 16.667V3.333a1.667 1.667 0 0 0-1.667-1.667h-3.333a1.667 1.667 0 0 0-1.667 1.667v13.333M3.333 5h13.333a1.667 1.667 0 0 1 1.667 1.667v8.333a1.667 1.667 0 0 1-1.667 1.667h-13.333a1.667 1.667 0 0 1-1.667-1.667v-8.333a1.667 1.667 0 0 1 1.667-1.667z", { viewBox: "0 0 20 20", strokeWidth: 1.75, clip: { id: useDrawingId(), area: [0, 0, 20, 20] } });
