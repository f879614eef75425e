/*
 * Draws a four-pointed star as one closed shape, tips rounded by radius 2 and inner corners by 1,
 * and passes takesTitle as AtomColored does.
 */
import { renderFilled } from "../render-icon";
import type { IconComponent } from "../icon-component";

export const AiAgentFilled: IconComponent = (props) =>
  renderFilled(
    props,
    "M10.034 2.628a2 2 0 0 1 3.932 0l1.051 5.558a1 1 0 0 0 .797.797l5.558 1.051a2 2 0 0 1 0 3.932l-5.558 1.051a1 1 0 0 0-.797.797l-1.051 5.558a2 2 0 0 1-3.932 0l-1.051-5.558a1 1 0 0 0-.797-.797l-5.558-1.051a2 2 0 0 1 0-3.932l5.558-1.051a1 1 0 0 0 .797-.797z",
    { takesTitle: true },
  );
