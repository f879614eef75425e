// Written by scripts/icons.mjs.
import { renderOutline } from "../render-icon";
import type { IconComponent } from "../icon-component";

/**
 * The knob of radius 3 shares its centre (9,12) with the pill's left end. The v0 segments add no
 * length.
 */
export const ToggleLeft: IconComponent = (props) =>
  renderOutline(props, "M6 12a3 3 0 1 0 6 0a3 3 0 1 0-6 0zM9 5h6a7 7 0 0 1 7 7v0a7 7 0 0 1-7 7h-6a7 7 0 0 1-7-7v0a7 7 0 0 1 7-7z");
