/*
 * Draws a solid card one unit larger on each side than Contact; the head and bars are wound
 * against it, which cuts them out.
 */
import type { IconComponent } from "../icon-component";
import { renderFilled } from "../render-icon";

export const ContactFilled: IconComponent = (props) =>
  renderFilled(
    props,
    "M5 3h14a4 4 0 0 1 4 4v10a4 4 0 0 1-4 4H5a4 4 0 0 1-4-4V7a4 4 0 0 1 4-4zM6 10a2.5 2.5 0 1 0 5 0 2.5 2.5 0 1 0-5 0zM15 7a1 1 0 0 0 0 2h3a1 1 0 0 0 0-2zM15 11a1 1 0 0 0 0 2h3a1 1 0 0 0 0-2zM6.5 15a1 1 0 0 0 0 2H18a1 1 0 0 0 0-2z",
  );
