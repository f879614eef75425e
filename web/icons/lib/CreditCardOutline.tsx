/*
 * Draws a card whose stripe at y 10 spans x 2 to 22, edge to edge.
 */
import { renderOutline } from "../render-icon";
import type { IconComponent } from "../icon-component";

export const CreditCardOutline: IconComponent = (props) =>
  renderOutline(props, "M5 5h14a3 3 0 0 1 3 3v8a3 3 0 0 1-3 3H5a3 3 0 0 1-3-3V8a3 3 0 0 1 3-3zM2 10h20M7 15h.01M11 15h2");
