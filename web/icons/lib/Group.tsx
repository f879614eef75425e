/*
 * Strokes three separate circles of radius 3, one above two, in a triangle.
 */
import { renderOutline } from "../render-icon";
import type { IconComponent } from "../icon-component";

export const Group: IconComponent = (props) =>
  renderOutline(
    props,
    "M9 6.5a3 3 0 1 0 6 0 3 3 0 1 0-6 0zM3 17a3 3 0 1 0 6 0 3 3 0 1 0-6 0zM15 17a3 3 0 1 0 6 0 3 3 0 1 0-6 0z",
  );
