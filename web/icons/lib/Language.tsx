// Written by scripts/icons.mjs.
import { renderOutline } from "../render-icon";
import type { IconComponent } from "../icon-component";

/**
 * A character of crossing strokes at upper left, a capital A at lower right.
 */
export const Language: IconComponent = (props) =>
  renderOutline(props, "M5 8l6 6M4 14l6-6l2-3M2 5h12M7 2h1M22 22l-5-10l-5 10M14 18h6");
