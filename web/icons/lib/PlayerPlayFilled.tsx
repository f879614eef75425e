// Written by scripts/icons.mjs.
import { renderFilled } from "../render-icon";
import type { IconComponent } from "../icon-component";

/**
 * Filled triangle with rounded corners; its tip reaches x 22.5 at mid height and its flat side
 * sits at x 6.
 */
export const PlayerPlayFilled: IconComponent = (props) =>
  renderFilled(props, "M22.5 12a1.476 1.476 0 0 1-.712 1.267L8.28 21.53a1.5 1.5 0 0 1-1.519 .028A1.487 1.487 0 0 1 6 20.262V3.738a1.487 1.487 0 0 1 .761-1.296a1.5 1.5 0 0 1 1.519 .028L21.788 10.733A1.476 1.476 0 0 1 22.5 12Z");
