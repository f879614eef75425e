/*
 * Draws a trend line through (3, 17), (9, 11), (13, 15) and (21, 7).
 */
import { renderOutline } from "../render-icon";
import type { IconComponent } from "../icon-component";

export const Chart: IconComponent = (props) => renderOutline(props, "M3 17l6-6 4 4 8-8");
