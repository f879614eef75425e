// Written by scripts/icons.mjs.
import { renderOutline } from "../render-icon";
import type { IconComponent } from "../icon-component";

/**
 * Draws a headset: two ear cups, a band of radius 9 over the top and a microphone arm, with the
 * stroke width set to 1.5.
 */
export const Support: IconComponent = (props) =>
  renderOutline(props, "M3 11h3a2 2 0 0 1 2 2v3a2 2 0 0 1-2 2H5a2 2 0 0 1-2-2zM3 11a9 9 0 1 1 18 0M21 11v5a2 2 0 0 1-2 2h-1a2 2 0 0 1-2-2v-3a2 2 0 0 1 2-2zM21 16v2a4 4 0 0 1-4 4h-5", { strokeWidth: 1.5 });
