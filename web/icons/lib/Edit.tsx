// Written by scripts/icons.mjs.
import { renderOutline } from "../render-icon";
import type { IconComponent } from "../icon-component";

/**
 * The short stroke from (15, 5) to (19, 9) crosses the shaft and marks off the pencil's blunt end.
 */
export const Edit: IconComponent = (props) =>
  renderOutline(props, "M21.174 6.812a1 1 0 0 0-3.986-3.987L3.842 16.174a2 2 0 0 0-.5 .83l-1.321 4.352a.5 .5 0 0 0 .623 .622l4.353-1.32a2 2 0 0 0 .83-.497zM15 5l4 4");
