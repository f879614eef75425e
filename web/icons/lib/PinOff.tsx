// Written by scripts/icons.mjs.
import { renderOutline } from "../render-icon";
import type { IconComponent } from "../icon-component";

/**
 * The pin's outline is broken into two pieces where the slash from 2 2 to 22 22 crosses it.
 */
export const PinOff: IconComponent = (props) =>
  renderOutline(props, "M12 17v5M15 9.34V7a1 1 0 0 1 1-1a2 2 0 0 0 0-4H7.89M2 2l20 20M9 9v1.76a2 2 0 0 1-1.11 1.79l-1.78 .9A2 2 0 0 0 5 15.24V16a1 1 0 0 0 1 1h11");
