// Written by scripts/icons.mjs.
import { renderOutline } from "../render-icon";
import type { IconComponent } from "../icon-component";

/**
 * Uses the same open tick path as Check, stroked through renderOutline.
 */
export const CheckFilled: IconComponent = (props) =>
  renderOutline(props, "M20 6L9 17l-5-5");
