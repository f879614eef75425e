// Written by scripts/icons.mjs.
import { renderOutline } from "../render-icon";
import type { IconComponent } from "../icon-component";

/**
 * This is the ThumbDown drawing turned half way round (12,12): its start (9,18.12) becomes
 * (15,5.88) here, so edits to one usually need mirroring.
 */
export const ThumbUp: IconComponent = (props) =>
  renderOutline(props, "M15 5.88L14 10h5.83a2 2 0 0 1 1.92 2.56l-2.33 8A2 2 0 0 1 17.5 22H4a2 2 0 0 1-2-2v-8a2 2 0 0 1 2-2h2.76a2 2 0 0 0 1.79-1.11L12 2a3.13 3.13 0 0 1 3 3.88M7 10v12");
