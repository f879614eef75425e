// Written by scripts/icons.mjs.
import { renderOutline } from "../render-icon";
import type { IconComponent } from "../icon-component";

/**
 * The exclamation dot is a stroke only 0.01 long, so it depends on the line caps to become
 * visible.
 */
export const Warning: IconComponent = (props) =>
  renderOutline(props, "M21.73 18l-8-14a2 2 0 0 0-3.48 0l-8 14A2 2 0 0 0 4 21h16a2 2 0 0 0 1.73-3M12 9v4M12 17h.01");
