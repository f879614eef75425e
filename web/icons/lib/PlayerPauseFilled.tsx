// Written by scripts/icons.mjs.
import { renderFilled } from "../render-icon";
import type { IconComponent } from "../icon-component";

/**
 * Two filled bars with corner radius 1.5, at x 3.75 to 10.5 and 13.5 to 20.25, mirrored about x
 * 12.
 */
export const PlayerPauseFilled: IconComponent = (props) =>
  renderFilled(props, "M20.25 4.5V19.5a1.5 1.5 0 0 1-1.5 1.5H15a1.5 1.5 0 0 1-1.5-1.5V4.5a1.5 1.5 0 0 1 1.5-1.5h3.75A1.5 1.5 0 0 1 20.25 4.5ZM9 3H5.25A1.5 1.5 0 0 0 3.75 4.5V19.5a1.5 1.5 0 0 0 1.5 1.5H9a1.5 1.5 0 0 0 1.5-1.5V4.5A1.5 1.5 0 0 0 9 3Z", { takesTitle: true });
