// Written by scripts/flags.mjs.
import { renderFlag } from "../../render-flag";
import type { IconComponent } from "../../icon-component";

/**
 * The three bands of 114 units tile the height without overlapping, and one path holds both red
 * ones.
 */
export const CountryAt: IconComponent = (props) =>
  renderFlag(props, <><path fill="#FFF" d="M0 114h513v114H0z"/><path fill="#D80027" d="M0 0h513v114H0zM0 228h513v114H0z"/></>, "0 0 513 342");
