// Written by scripts/icons.mjs.
import { renderOutline } from "../render-icon";
import type { IconComponent } from "../icon-component";

/**
 * Sets a plus centred on (19,11) beside the same head and shoulders that UserCheck draws.
 */
export const UserAssign: IconComponent = (props) =>
  renderOutline(props, "M16 21v-2a4 4 0 0 0-4-4H6a4 4 0 0 0-4 4v2M5 7a4 4 0 1 0 8 0a4 4 0 1 0-8 0zM19 8L19 14M22 11L16 11");
