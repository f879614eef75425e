import { drawOutline } from "../draw-icon";
import type { IconComponent } from "../icon-component";

export const Chart: IconComponent = (props) => drawOutline(props, "M3 17l6-6 4 4 8-8");
