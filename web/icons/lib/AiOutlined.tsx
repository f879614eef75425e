/*
 * Draws a frame and two letters as filled shapes; the inner edge runs against the outer one, which
 * cuts it out and leaves a 2-unit border.
 */
import { renderFilled } from "../render-icon";
import type { IconComponent } from "../icon-component";

export const AiOutlined: IconComponent = (props) =>
  renderFilled(
    props,
    "M5 3h14a3 3 0 0 1 3 3v12a3 3 0 0 1-3 3H5a3 3 0 0 1-3-3V6a3 3 0 0 1 3-3zM5 5a1 1 0 0 0-1 1v12a1 1 0 0 0 1 1h14a1 1 0 0 0 1-1V6a1 1 0 0 0-1-1zM8.6 7.5h1.8L14 16.5h-2l-.7-1.9H7.7L7 16.5H5zM9.5 9.7 8.3 13h2.4zM15.5 7.5h2v9h-2z",
  );
