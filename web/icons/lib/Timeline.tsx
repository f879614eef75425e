// Written by scripts/icons.mjs.
import { renderFilled } from "../render-icon";
import type { IconComponent } from "../icon-component";

/**
 * Cuts the axes and a zigzag line out of a solid rounded panel. The panel winds counterclockwise
 * and the chart clockwise, so the chart stays open under either fill rule.
 */
export const Timeline: IconComponent = (props) =>
  renderFilled(props, "M20.25 3.75H3.75A1.5 1.5 0 0 0 2.25 5.25V18.75a1.5 1.5 0 0 0 1.5 1.5H20.25a1.5 1.5 0 0 0 1.5-1.5V5.25A1.5 1.5 0 0 0 20.25 3.75ZM18.75 16.5a.75 .75 0 0 1 0 1.5H5.25a.75 .75 0 0 1-.75-.75V6.75a.75 .75 0 0 1 1.5 0v5.899l3.27-2.725a.75 .75 0 0 1 .896-.048l4.031 2.69l4.07-3.392a.75 .75 0 0 1 .96 1.153l-4.5 3.75a.75 .75 0 0 1-.896 .048l-4.031-2.69L6 14.602V16.5Z");
