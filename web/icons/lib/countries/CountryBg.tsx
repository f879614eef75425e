// Written by scripts/flags.mjs.
import { renderFlag } from "../../render-flag";
import type { IconComponent } from "../../icon-component";

/**
 * White and red cover the top and bottom 114 units, so the green field remains as the middle
 * stripe.
 */
export const CountryBg: IconComponent = (props) =>
  renderFlag(props, <><path fill="#00966e" d="M0 0h513v342H0z"/><path fill="#FFF" d="M0 0h513v114H0z"/><path fill="#d62612" d="M0 228h513v114H0z"/></>, "0 0 513 342");
