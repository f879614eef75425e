/*
 * Draws a window whose cut-out starts at y 9, so the band from y 3 stays solid as a title bar.
 */
import { renderFilled } from "../render-icon";
import type { IconComponent } from "../icon-component";

export const ChatModernWindow: IconComponent = (props) =>
  renderFilled(
    props,
    "M5 3h14a3 3 0 0 1 3 3v12a3 3 0 0 1-3 3H5a3 3 0 0 1-3-3V6a3 3 0 0 1 3-3zM4 9v9a1 1 0 0 0 1 1h14a1 1 0 0 0 1-1V9zM7 11h10a1 1 0 0 1 0 2H7a1 1 0 0 1 0-2zM7 15h6a1 1 0 0 1 0 2H7a1 1 0 0 1 0-2z",
  );
