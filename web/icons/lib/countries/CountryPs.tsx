// Written by scripts/flags.mjs.
import { renderFlag } from "../../render-flag";
import type { IconComponent } from "../../icon-component";

/**
 * The top band names no fill, so it is SVG's default black unless an outer element sets another
 * colour.
 */
export const CountryPs: IconComponent = (props) =>
  renderFlag(props, <><path fill="#FFF" d="M0 0h513v342H0z"/><path d="M0 0h513v114H0z"/><path fill="#007A3D" d="M0 228h513v114H0z"/><path fill="#CE1126" d="M256.5 171 0 342V0z"/></>, "0 0 513 342");
