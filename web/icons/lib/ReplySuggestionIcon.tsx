/*
 * Strokes a speech bubble with two four-pointed sparkles; the viewBox is 25 wide, not 24, and the
 * stroke 1.8.
 */
import { renderOutline } from "../render-icon";
import type { IconComponent } from "../icon-component";

export const ReplySuggestionIcon: IconComponent = (props) =>
  renderOutline(
    props,
    "M11 5H7a3 3 0 0 0-3 3v13l4-3h9a3 3 0 0 0 3-3v-2M18.5 2.5l1 2.5 2.5 1-2.5 1-1 2.5-1-2.5L15 6l2.5-1zM11 9.5l.6 1.4 1.4.6-1.4.6-.6 1.4-.6-1.4-1.4-.6 1.4-.6z",
    { viewBox: "0 0 25 24", strokeWidth: 1.8 },
  );
