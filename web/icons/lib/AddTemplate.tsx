/*
 * Draws a page left open between (13, 3) and (19, 12), so the plus at (18, 6) has room.
 */
import { renderOutline } from "../render-icon";
import type { IconComponent } from "../icon-component";

export const AddTemplate: IconComponent = (props) =>
  renderOutline(props, "M13 3H7a2 2 0 0 0-2 2v14a2 2 0 0 0 2 2h10a2 2 0 0 0 2-2v-7M9 12h4M9 16h6M18 3v6M15 6h6");
