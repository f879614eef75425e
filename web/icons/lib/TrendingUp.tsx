// Written by scripts/icons.mjs.
import { renderOutline } from "../render-icon";
import type { IconComponent } from "../icon-component";

/**
 * The line climbs to (8.5,10.5), dips to (13.5,15.5), then rises to the corner of the arrowhead at
 * (22,7).
 */
export const TrendingUp: IconComponent = (props) =>
  renderOutline(props, "M16 7h6v6M22 7l-8.5 8.5l-5-5L2 17");
