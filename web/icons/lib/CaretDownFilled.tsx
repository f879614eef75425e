// Written by scripts/icons.mjs.
import { renderFilled } from "../render-icon";
import type { IconComponent } from "../icon-component";

/**
 * A closed triangle with its three corners rounded by radius 0.75, unlike the open stroke of
 * ChevronDown.
 */
export const CaretDownFilled: IconComponent = (props) =>
  renderFilled(props, "M20.031 9.531l-7.5 7.5a.75 .75 0 0 1-1.061 0l-7.5-7.5A.75 .75 0 0 1 4.5 8.25H19.5a.75 .75 0 0 1 .531 1.281Z");
