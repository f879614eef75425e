// Written by scripts/icons.mjs.
import { renderOutline } from "../render-icon";
import type { IconComponent } from "../icon-component";

/**
 * Straight sides of 6.624 and diagonals of 4.688 each way, about 6.63 long, keep the octagon
 * nearly regular; radius 2 rounds its corners.
 */
export const AlertSpam: IconComponent = (props) =>
  renderOutline(props, "M12 16h.01M12 8v4M15.312 2a2 2 0 0 1 1.414 .586l4.688 4.688A2 2 0 0 1 22 8.688v6.624a2 2 0 0 1-.586 1.414l-4.688 4.688a2 2 0 0 1-1.414 .586H8.688a2 2 0 0 1-1.414-.586l-4.688-4.688A2 2 0 0 1 2 15.312V8.688a2 2 0 0 1 .586-1.414l4.688-4.688A2 2 0 0 1 8.688 2z");
