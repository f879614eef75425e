/*
 * Draws a framed text line between two bars; the frame's inner edge runs against the outer one, so
 * it is cut out.
 */
import { renderFilled } from "../render-icon";
import type { IconComponent } from "../icon-component";

export const Callout: IconComponent = (props) =>
  renderFilled(
    props,
    "M4 3h16a1 1 0 0 1 0 2H4a1 1 0 0 1 0-2zM4 7h16a2 2 0 0 1 2 2v6a2 2 0 0 1-2 2H4a2 2 0 0 1-2-2V9a2 2 0 0 1 2-2zM4 9v6h16V9zM7 11h10a1 1 0 0 1 0 2H7a1 1 0 0 1 0-2zM4 19h16a1 1 0 0 1 0 2H4a1 1 0 0 1 0-2z",
  );
