/*
 * Draws three 6-unit tiles with corners at (4, 4), (14, 4) and (4, 14), and a plus centred on (17,
 * 17) in the free quarter.
 */
import { renderOutline } from "../render-icon";
import type { IconComponent } from "../icon-component";

export const Apps: IconComponent = (props) =>
  renderOutline(
    props,
    "M5 4h4a1 1 0 0 1 1 1v4a1 1 0 0 1-1 1H5a1 1 0 0 1-1-1V5a1 1 0 0 1 1-1zM15 4h4a1 1 0 0 1 1 1v4a1 1 0 0 1-1 1h-4a1 1 0 0 1-1-1V5a1 1 0 0 1 1-1zM5 14h4a1 1 0 0 1 1 1v4a1 1 0 0 1-1 1H5a1 1 0 0 1-1-1v-4a1 1 0 0 1 1-1zM17 14v6M14 17h6",
  );
