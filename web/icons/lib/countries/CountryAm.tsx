// Written by scripts/flags.mjs.
import { renderFlag } from "../../render-flag";
import type { IconComponent } from "../../icon-component";

/**
 * Red and orange cover the top and bottom 114 units, so the blue field shows through as the middle
 * stripe.
 */
export const CountryAm: IconComponent = (props) =>
  renderFlag(props, <><path fill="#0052B4" d="M0 0h513v342H0z"/><path fill="#D80027" d="M0 0h513v114H0z"/><path fill="#FF9811" d="M0 228h513v114H0z"/></>, "0 0 513 342");
