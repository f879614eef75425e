// Written by scripts/icons.mjs.
import { renderOutline } from "../render-icon";
import type { IconComponent } from "../icon-component";

/**
 * The body ends exactly on its start, (3.262, 15.326), without z, so the clapper is the only
 * separate stroke.
 */
export const Bell: IconComponent = (props) =>
  renderOutline(props, "M10.268 21a2 2 0 0 0 3.464 0M3.262 15.326A1 1 0 0 0 4 17h16a1 1 0 0 0 .74-1.673C19.41 13.956 18 12.499 18 8A6 6 0 0 0 6 8c0 4.499-1.411 5.956-2.738 7.326");
