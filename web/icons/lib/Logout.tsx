/*
 * Fills a door frame open on the right and an arrow pointing out of it, both as closed outlines.
 */
import { renderFilled } from "../render-icon";
import type { IconComponent } from "../icon-component";

export const Logout: IconComponent = (props) =>
  renderFilled(props, "M5 2h4a1 1 0 0 1 0 2H5a1 1 0 0 0-1 1v14a1 1 0 0 0 1 1h4a1 1 0 0 1 0 2H5a3 3 0 0 1-3-3V5a3 3 0 0 1 3-3ZM16.707 6.293l5 5a1 1 0 0 1 0 1.414l-5 5a1 1 0 0 1-1.414-1.414L18.586 13H9a1 1 0 0 1 0-2h9.586l-3.293-3.293a1 1 0 0 1 1.414-1.414Z");
