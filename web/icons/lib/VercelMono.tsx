// Written by scripts/icons.mjs.
import { renderFilled } from "../render-icon";
import type { IconComponent } from "../icon-component";

/**
 * The base is 20 wide and the height 17.32, which makes the triangle equilateral.
 */
export const VercelMono: IconComponent = (props) =>
  renderFilled(props, "M12 3.34l10 17.32H2Z");
