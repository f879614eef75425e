/*
 * Strokes three circles of radius 2.5 centred on (12,5), (5,18) and (19,18), joined in a triangle
 * by three lines.
 */
import { renderOutline } from "../render-icon";
import type { IconComponent } from "../icon-component";

export const Webhook: IconComponent = (props) =>
  renderOutline(
    props,
    "M9.5 5a2.5 2.5 0 1 0 5 0 2.5 2.5 0 1 0-5 0zM2.5 18a2.5 2.5 0 1 0 5 0 2.5 2.5 0 1 0-5 0zM16.5 18a2.5 2.5 0 1 0 5 0 2.5 2.5 0 1 0-5 0zM10.8 7.2 6.2 15.8M13.2 7.2l4.6 8.6M7.5 18h9",
  );
