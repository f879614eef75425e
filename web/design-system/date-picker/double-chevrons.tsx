/*
 * Draws double chevrons as one outline path each, the second chevron 7 units right of the first.
 */
import type { IconComponent } from "@/icons/icon-component";
import { renderOutline } from "@/icons/render-icon";

export const DoubleChevronLeft: IconComponent = (props) => renderOutline(props, "M11 17l-5-5l5-5M18 17l-5-5l5-5");
export const DoubleChevronRight: IconComponent = (props) => renderOutline(props, "M6 17l5-5l-5-5M13 17l5-5l-5-5");
