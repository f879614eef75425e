// Written by scripts/icons.mjs.
import { renderOutline } from "../render-icon";
import type { IconComponent } from "../icon-component";

/**
 * Both bulbs meet at 12 12 between bars at y 2 and 22; short lines cross them at y 7 and 18.
 */
export const Hourglass: IconComponent = (props) =>
  renderOutline(props, "M5 22h14M5 2h14M17 22v-4.172a2 2 0 0 0-.586-1.414L12 12l-4.414 4.414A2 2 0 0 0 7 17.828V22M7 2v4.172a2 2 0 0 0 .586 1.414L12 12l4.414-4.414A2 2 0 0 0 17 6.172V2M7.5 7h9M7.5 18h9");
