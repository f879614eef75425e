// Written by scripts/icons.mjs.
import { renderOutline } from "../render-icon";
import type { IconComponent } from "../icon-component";

/**
 * The same chevron twice, 7 units apart, with tips at y 6 and 13.
 */
export const DoubleArrowUp: IconComponent = (props) =>
  renderOutline(props, "M17 11l-5-5l-5 5M17 18l-5-5l-5 5");
