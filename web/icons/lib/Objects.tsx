// Written by scripts/icons.mjs.
import { renderOutline } from "../render-icon";
import type { IconComponent } from "../icon-component";

/**
 * A triangle on top, a rounded square at lower left and a circle at lower right, each a closed
 * subpath.
 */
export const Objects: IconComponent = (props) =>
  renderOutline(props, "M8.3 10a.7 .7 0 0 1-.626-1.079L11.4 3a.7 .7 0 0 1 1.198-.043L16.3 8.9a.7 .7 0 0 1-.572 1.1ZM4 14h5a1 1 0 0 1 1 1v5a1 1 0 0 1-1 1h-5a1 1 0 0 1-1-1v-5a1 1 0 0 1 1-1zM14 17.5a3.5 3.5 0 1 0 7 0a3.5 3.5 0 1 0-7 0z");
