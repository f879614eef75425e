// Written by scripts/icons.mjs.
import { renderOutline } from "../render-icon";
import type { IconComponent } from "../icon-component";

/**
 * Two lids of radius 10.75 meet in corners rounded with radius 1, around a pupil of radius 3 at
 * (12,12).
 */
export const VisibilityOn: IconComponent = (props) =>
  renderOutline(props, "M2.062 12.348a1 1 0 0 1 0-.696a10.75 10.75 0 0 1 19.876 0a1 1 0 0 1 0 .696a10.75 10.75 0 0 1-19.876 0M9 12a3 3 0 1 0 6 0a3 3 0 1 0-6 0z");
