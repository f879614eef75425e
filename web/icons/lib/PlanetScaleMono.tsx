// Written by scripts/icons.mjs.
import { renderFilled } from "../render-icon";
import type { IconComponent } from "../icon-component";

/**
 * Two filled pieces of a disc of radius 10, separated by a diagonal cut; the second is the lower
 * right segment.
 */
export const PlanetScaleMono: IconComponent = (props) =>
  renderFilled(props, "M2 12C2 6.478 6.478 2 12 2c4.061 0 7.556 2.42 9.123 5.897l-13.225 13.225a9.984 9.984 0 0 1-1.613-.916L14.492 12H12l-7.071 7.071A9.968 9.968 0 0 1 2 12ZM12.003 22L22 12.003C21.998 17.523 17.523 21.998 12.003 22Z");
