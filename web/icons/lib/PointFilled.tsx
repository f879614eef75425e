/*
 * Fills one dot of radius 5 at the centre, 12 12.
 */
import { renderFilled } from "../render-icon";
import type { IconComponent } from "../icon-component";

export const PointFilled: IconComponent = (props) => renderFilled(props, "M7 12a5 5 0 1 0 10 0 5 5 0 1 0-10 0z");
