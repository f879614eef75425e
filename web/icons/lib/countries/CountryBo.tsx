// Written by scripts/flags.mjs.
import { renderFlag } from "../../render-flag";
import type { IconComponent } from "../../icon-component";

/**
 * Stacks red, yellow and green bands of 114 units each, which together fill the 342-unit height
 * exactly.
 */
export const CountryBo: IconComponent = (props) =>
  renderFlag(props, <><path fill="#d52b1e" d="M0 0h513v114H0z"/><path fill="#f9e300" d="M0 114h513v114H0z"/><path fill="#007934" d="M0 228h513v114H0z"/></>, "0 0 513 342");
