/*
 * Draws a framed tick from one path under the even-odd rule: frame counts 1, hole 2 and tick 3, so
 * only the hole stays empty.
 */
import { renderIcon } from "../render-icon";
import type { IconComponent } from "../icon-component";

export const FernholtColored: IconComponent = (props) =>
  renderIcon(
    props,
    <path
      d="M7 2h10a5 5 0 0 1 5 5v10a5 5 0 0 1-5 5H7a5 5 0 0 1-5-5V7a5 5 0 0 1 5-5zM7 5a2 2 0 0 0-2 2v10a2 2 0 0 0 2 2h10a2 2 0 0 0 2-2V7a2 2 0 0 0-2-2zM8.9 10.9l2 2 4.3-4.3a1.4 1.4 0 0 1 2 2l-5.3 5.3a1.4 1.4 0 0 1-2 0l-3-3a1.4 1.4 0 0 1 2-2z"
      fill="#12805C"
      fillRule="evenodd"
    />,
  );
