import { drawOutline } from "@/icons/draw-icon";
import type { IconComponent } from "@/icons/icon-component";

export const DoubleChevronLeft: IconComponent = (props) => drawOutline(props, "M11 17l-5-5l5-5M18 17l-5-5l5-5");
export const DoubleChevronRight: IconComponent = (props) => drawOutline(props, "M6 17l5-5l-5-5M13 17l5-5l-5-5");
