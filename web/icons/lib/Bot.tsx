/*
 * Draws a robot head with 0.01-long lines for eyes, and ears at x 1.5 and 22.5, outside the face.
 */
import { renderOutline } from "../render-icon";
import type { IconComponent } from "../icon-component";

export const Bot: IconComponent = (props) =>
  renderOutline(
    props,
    "M6 7h12a2 2 0 0 1 2 2v9a2 2 0 0 1-2 2H6a2 2 0 0 1-2-2V9a2 2 0 0 1 2-2zM9 7 8 3M15 7l1-4M9 12v.01M15 12v.01M9 16h6M1.5 12v3M22.5 12v3",
  );
