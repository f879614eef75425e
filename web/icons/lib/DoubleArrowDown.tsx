// Written by scripts/icons.mjs.
import { renderOutline } from "../render-icon";
import type { IconComponent } from "../icon-component";

/**
 * The same chevron twice, 7 units apart, with tips at y 11 and 18.
 */
export const DoubleArrowDown: IconComponent = (props) =>
  renderOutline(props, "M7 6l5 5l5-5M7 13l5 5l5-5");
