/*
 * Strokes a letter R in currentcolor with a heavy 14-unit line on an 80 by 80 grid.
 */
import { renderIcon } from "../render-icon";
import type { IconComponent } from "../icon-component";

export const RuxoLogo: IconComponent = (props) =>
  renderIcon(
    props,
    <path
      d="M21 46V62M21 19H43a13 13 0 0 1 0 26H21ZM46 45 59 62"
      stroke="currentcolor"
      strokeWidth="14"
      strokeLinecap="round"
      strokeLinejoin="round"
    />,
    { viewBox: "0 0 80 80" },
  );
