// Written by scripts/icons.mjs.
import { drawFilled } from "../draw-icon";
import type { IconComponent } from "../icon-component";

export const VercelMono: IconComponent = (props) =>
  drawFilled(props, "M12 3.34l10 17.32H2Z");
