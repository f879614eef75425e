// Written by scripts/icons.mjs.
import { renderOutline } from "../render-icon";
import type { IconComponent } from "../icon-component";

/**
 * A single horizontal line, 14 long, centred at 12 12.
 */
export const Remove: IconComponent = (props) =>
  renderOutline(props, "M5 12h14");
