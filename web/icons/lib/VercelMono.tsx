// Written by scripts/icons.mjs.
import { filledIcon } from "../draw-icon";
import type { IconComponent } from "../icon-component";

export const VercelMono: IconComponent = filledIcon("M12 3.34l10 17.32H2Z");
