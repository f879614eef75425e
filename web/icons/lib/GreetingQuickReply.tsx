/*
 * Strokes a lightning bolt inside a full circle of radius 10.
 */
import { renderOutline } from "../render-icon";
import type { IconComponent } from "../icon-component";

export const GreetingQuickReply: IconComponent = (props) =>
  renderOutline(props, "M2 12a10 10 0 1 0 20 0 10 10 0 1 0-20 0zM12.5 7 8.5 12.5h7L11.5 17");
