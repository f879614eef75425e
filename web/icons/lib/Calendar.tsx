// Written by scripts/icons.mjs.
import { renderOutline } from "../render-icon";
import type { IconComponent } from "../icon-component";

/**
 * The two rings run from y 2 to 5 and so cross the sheet's top edge at y 3.
 */
export const Calendar: IconComponent = (props) =>
  renderOutline(props, "M8 2v3M16 2v3M5 3h14a2 2 0 0 1 2 2v14a2 2 0 0 1-2 2h-14a2 2 0 0 1-2-2v-14a2 2 0 0 1 2-2zM3 9h18M15 15h1v1h-1z");
