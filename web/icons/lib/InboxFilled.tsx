// Written by scripts/icons.mjs.
import { renderFilled } from "../render-icon";
import type { IconComponent } from "../icon-component";

/**
 * The second subpath runs the opposite way to the outer square, so it cuts out the lower tray
 * under either fill rule.
 */
export const InboxFilled: IconComponent = (props) =>
  renderFilled(props, "M19.5 3H4.5A1.5 1.5 0 0 0 3 4.5V19.5a1.5 1.5 0 0 0 1.5 1.5H19.5a1.5 1.5 0 0 0 1.5-1.5V4.5A1.5 1.5 0 0 0 19.5 3ZM19.5 19.5H4.5V15.75H7.19L9 17.561A1.49 1.49 0 0 0 10.06 18h3.879A1.487 1.487 0 0 0 15 17.56L16.81 15.75H19.5v3.75Z");
