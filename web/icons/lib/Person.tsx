// Written by scripts/icons.mjs.
import { renderOutline } from "../render-icon";
import type { IconComponent } from "../icon-component";

/**
 * Head circle of radius 4 over shoulders left open along the bottom edge.
 */
export const Person: IconComponent = (props) =>
  renderOutline(props, "M19 21v-2a4 4 0 0 0-4-4H9a4 4 0 0 0-4 4v2M8 7a4 4 0 1 0 8 0a4 4 0 1 0-8 0z");
