// Written by scripts/icons.mjs.
import { renderOutline } from "../render-icon";
import type { IconComponent } from "../icon-component";

/**
 * Three toe circles of radius 2 along the upper right, with one closed pad at the lower left.
 */
export const Paw: IconComponent = (props) =>
  renderOutline(props, "M9 4a2 2 0 1 0 4 0a2 2 0 1 0-4 0zM16 8a2 2 0 1 0 4 0a2 2 0 1 0-4 0zM18 16a2 2 0 1 0 4 0a2 2 0 1 0-4 0zM9 10a5 5 0 0 1 5 5v3.5a3.5 3.5 0 0 1-6.84 1.045q-.64-2.065-2.7-2.705A3.5 3.5 0 0 1 5.5 10Z");
