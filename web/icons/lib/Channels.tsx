// Written by scripts/icons.mjs.
import { renderOutline } from "../render-icon";
import type { IconComponent } from "../icon-component";

/**
 * The stem bends into the left branch; the right branch starts at (15, 9), clear of the stem.
 */
export const Channels: IconComponent = (props) =>
  renderOutline(props, "M16 3h5v5M8 3H3v5M12 22v-8.3a4 4 0 0 0-1.172-2.872L3 3M15 9l6-6");
