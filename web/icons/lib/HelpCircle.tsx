// Written by scripts/icons.mjs.
import { renderOutline } from "../render-icon";
import type { IconComponent } from "../icon-component";

/**
 * The 0.01-long last stroke is the question mark's dot, which relies on round line caps.
 */
export const HelpCircle: IconComponent = (props) =>
  renderOutline(props, "M2 12a10 10 0 1 0 20 0a10 10 0 1 0-20 0zM9 9.5a3 2.5 0 0 1 6 0c0 2-2 2-3 3.5M12 17h.01");
