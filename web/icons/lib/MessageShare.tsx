// Written by scripts/icons.mjs.
import { renderOutline } from "../render-icon";
import type { IconComponent } from "../icon-component";

/**
 * The bubble is left open at its upper right to make room for the arrow; strokeWidth is set to
 * 2.04.
 */
export const MessageShare: IconComponent = (props) =>
  renderOutline(props, "M12 3H4a2 2 0 0 0-2 2v16.286a.71 .71 0 0 0 1.212 .502l2.202-2.202A2 2 0 0 1 6.828 19H20a2 2 0 0 0 2-2v-4M16 3h6v6M16 9l6-6", { strokeWidth: 2.04 });
