// Written by scripts/icons.mjs.
import { renderOutline } from "../render-icon";
import type { IconComponent } from "../icon-component";

/**
 * Central post and beam with two pans, mirrored about x 12, on a short foot.
 */
export const ScalesIcon: IconComponent = (props) =>
  renderOutline(props, "M12 3v18M19 8l3 8a5 5 0 0 1-6 0zV7M3 7h1a17 17 0 0 0 8-2a17 17 0 0 0 8 2h1M5 8l3 8a5 5 0 0 1-6 0zV7M7 21h10");
