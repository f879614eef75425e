// Written by scripts/icons.mjs.
import { renderOutline } from "../render-icon";
import type { IconComponent } from "../icon-component";

/**
 * Sets a check mark from (16,11) through (18,13) to (22,9) beside the person.
 */
export const UserCheck: IconComponent = (props) =>
  renderOutline(props, "M16 11l2 2l4-4M16 21v-2a4 4 0 0 0-4-4H6a4 4 0 0 0-4 4v2M5 7a4 4 0 1 0 8 0a4 4 0 1 0-8 0z");
