// Written by scripts/icons.mjs.
import { renderFilled } from "../render-icon";
import type { IconComponent } from "../icon-component";

/**
 * The triangle is wound against the disc of radius 9.75, so it stays open as a hole.
 */
export const PlayCircleFilled: IconComponent = (props) =>
  renderFilled(props, "M12 2.25A9.75 9.75 0 1 0 21.75 12A9.76 9.76 0 0 0 12 2.25ZM15.802 12.617l-4.875 3.375A.75 .75 0 0 1 9.75 15.375V8.625a.75 .75 0 0 1 1.177-.617l4.875 3.375a.75 .75 0 0 1 0 1.234Z");
