// Written by scripts/icons.mjs.
import { renderOutline } from "../render-icon";
import type { IconComponent } from "../icon-component";

/**
 * The neck joins the screen's lower edge at y 17 to the foot at y 21.
 */
export const DeviceDesktop: IconComponent = (props) =>
  renderOutline(props, "M4 3h16a2 2 0 0 1 2 2v10a2 2 0 0 1-2 2h-16a2 2 0 0 1-2-2v-10a2 2 0 0 1 2-2zM8 21L16 21M12 17L12 21");
