// Written by scripts/icons.mjs.
import { renderOutline } from "../render-icon";
import type { IconComponent } from "../icon-component";

/**
 * The mouth arc runs right to left with sweep 1, which makes it bulge downward.
 */
export const Emoji: IconComponent = (props) =>
  renderOutline(props, "M15 10V9M16.472 15a6 6 0 0 1-8.943 0M9 10V9M2 12a10 10 0 1 0 20 0a10 10 0 1 0-20 0z");
