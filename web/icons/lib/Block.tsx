// Written by scripts/icons.mjs.
import { renderOutline } from "../render-icon";
import type { IconComponent } from "../icon-component";

/**
 * The slash ends at 4.929 and 19.071, which is 7.071 from the centre on each axis and so on the
 * ring.
 */
export const Block: IconComponent = (props) =>
  renderOutline(props, "M2 12a10 10 0 1 0 20 0a10 10 0 1 0-20 0zM4.929 4.929L19.07 19.071");
