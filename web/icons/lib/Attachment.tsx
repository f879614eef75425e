// Written by scripts/icons.mjs.
import { renderOutline } from "../render-icon";
import type { IconComponent } from "../icon-component";

/**
 * One unbroken stroke spirals outward through bends of radius 2, 4 and 6, from (16, 6) to (21.657,
 * 11.657).
 */
export const Attachment: IconComponent = (props) =>
  renderOutline(props, "M16 6l-8.414 8.586a2 2 0 0 0 2.829 2.829l8.414-8.586a4 4 0 1 0-5.657-5.657l-8.379 8.551a6 6 0 1 0 8.485 8.485l8.379-8.551");
