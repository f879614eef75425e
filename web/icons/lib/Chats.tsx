// Written by scripts/icons.mjs.
import { renderOutline } from "../render-icon";
import type { IconComponent } from "../icon-component";

/**
 * Tail and bubble are one stroke; the radius 10 arc ends on its start, (2.992, 16.342).
 */
export const Chats: IconComponent = (props) =>
  renderOutline(props, "M2.992 16.342a2 2 0 0 1 .094 1.167l-1.065 3.29a1 1 0 0 0 1.236 1.168l3.413-.998a2 2 0 0 1 1.099 .092a10 10 0 1 0-4.777-4.719");
