// Written by scripts/icons.mjs.
import { renderOutline } from "../render-icon";
import type { IconComponent } from "../icon-component";

/**
 * Divides a rounded square, 18 units wide, with a line at x 15 that leaves a third for the right
 * panel.
 */
export const ViewSidebar: IconComponent = (props) =>
  renderOutline(props, "M5 3h14a2 2 0 0 1 2 2v14a2 2 0 0 1-2 2h-14a2 2 0 0 1-2-2v-14a2 2 0 0 1 2-2zM15 3v18");
