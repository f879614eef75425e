// Written by scripts/icons.mjs.
import { renderOutline } from "../render-icon";
import type { IconComponent } from "../icon-component";

/**
 * The flap starts and ends at y 7 on the side edges, x 22 and 2, so it must follow their width.
 */
export const EmailLetter: IconComponent = (props) =>
  renderOutline(props, "M22 7l-8.991 5.727a2 2 0 0 1-2.009 0L2 7M4 4h16a2 2 0 0 1 2 2v12a2 2 0 0 1-2 2h-16a2 2 0 0 1-2-2v-12a2 2 0 0 1 2-2z");
