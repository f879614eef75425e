// Written by scripts/icons.mjs.
import { renderOutline } from "../render-icon";
import type { IconComponent } from "../icon-component";

/**
 * Strokes a pronged fork on the left and a knife with a curved back on the right.
 */
export const Food: IconComponent = (props) =>
  renderOutline(props, "M3 2v7c0 1.1 .9 2 2 2h4a2 2 0 0 0 2-2V2M7 2v20M21 15V2a5 5 0 0 0-5 5v6c0 1.1 .9 2 2 2zM21 15v7");
