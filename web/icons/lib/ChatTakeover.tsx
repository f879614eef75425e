// Written by scripts/icons.mjs.
import { renderOutline } from "../render-icon";
import type { IconComponent } from "../icon-component";

/**
 * The second arrow is the first turned 180 degrees about the centre dot, so its corner (3, 8)
 * becomes (21, 16).
 */
export const ChatTakeover: IconComponent = (props) =>
  renderOutline(props, "M21 12a9 9 0 0 0-9-9a9.75 9.75 0 0 0-6.74 2.74L3 8M3 3v5h5M3 12a9 9 0 0 0 9 9a9.75 9.75 0 0 0 6.74-2.74L21 16M16 16h5v5M11 12a1 1 0 1 0 2 0a1 1 0 1 0-2 0z");
