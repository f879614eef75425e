// Written by scripts/icons.mjs.
import { renderOutline } from "../render-icon";
import type { IconComponent } from "../icon-component";

/**
 * Leaves the face circle open at the upper right, where the plus centred on (19,5) sits.
 */
export const Smiles: IconComponent = (props) =>
  renderOutline(props, "M13.267 2.08a10 10 0 1 0 8.653 8.653M15 10V9M16 5h6M16.472 15a6 6 0 0 1-8.943 0M19 2v6M9 10V9");
