// Written by scripts/icons.mjs.
import { renderOutline } from "../render-icon";
import type { IconComponent } from "../icon-component";

/**
 * Draws a hat above a brim line at y 11, and below it two lenses of radius 3 joined by a small
 * arc.
 */
export const Spy: IconComponent = (props) =>
  renderOutline(props, "M14 18a2 2 0 0 0-4 0M19 11l-2.11-6.657a2 2 0 0 0-2.752-1.148l-1.276 .61A2 2 0 0 1 12 4H8.5a2 2 0 0 0-1.925 1.456L5 11M2 11h20M14 18a3 3 0 1 0 6 0a3 3 0 1 0-6 0zM4 18a3 3 0 1 0 6 0a3 3 0 1 0-6 0z");
