// Written by scripts/icons.mjs.
import { renderOutline } from "../render-icon";
import type { IconComponent } from "../icon-component";

/**
 * The crown's outline is complete and the slash from (3, 3) to (21, 21) crosses it with no gap, so
 * both remain visible where they meet.
 */
export const CrownOff: IconComponent = (props) =>
  renderOutline(props, "M11.562 3.266a.5 .5 0 0 1 .876 0L15.39 8.87a1 1 0 0 0 1.516 .294L21.183 5.5a.5 .5 0 0 1 .798 .519l-2.834 10.246a1 1 0 0 1-.956 .734H5.81a1 1 0 0 1-.957-.734L2.02 6.02a.5 .5 0 0 1 .798-.519l4.276 3.664a1 1 0 0 0 1.516-.294zM5 21h14M3 3l18 18");
