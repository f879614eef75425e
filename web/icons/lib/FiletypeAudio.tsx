// Written by scripts/icons.mjs.
import { renderOutline } from "../render-icon";
import type { IconComponent } from "../icon-component";

/**
 * The page outline is open from (4, 6.835) to (17.657, 22), which leaves the lower left for
 * headphones with a radius 6 band.
 */
export const FiletypeAudio: IconComponent = (props) =>
  renderOutline(props, "M4 6.835V4a2 2 0 0 1 2-2h8a2.4 2.4 0 0 1 1.706 .706l3.588 3.588A2.4 2.4 0 0 1 20 8v12a2 2 0 0 1-2 2h-.343M14 2v5a1 1 0 0 0 1 1h5M2 19a2 2 0 0 1 4 0v1a2 2 0 0 1-4 0v-4a6 6 0 0 1 12 0v4a2 2 0 0 1-4 0v-1a2 2 0 0 1 4 0");
