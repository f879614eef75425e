// Written by scripts/icons.mjs.
import { renderOutline } from "../render-icon";
import type { IconComponent } from "../icon-component";

/**
 * On a 16 by 16 grid, an open circle with a tick passing through its gap.
 */
export const ProgressCheck: IconComponent = (props) =>
  renderOutline(props, "M14.534 6.667A6.667 6.667 0 1 1 11.333 2.223M6 7.333l2 2L14.667 2.667", { viewBox: "0 0 16 16", strokeWidth: 1.5 });
