// Written by scripts/flags.mjs.
import { renderFlag } from "../../render-flag";
import type { IconComponent } from "../../icon-component";

/**
 * Leaves yellow between two teal bands; the left triangle sets no fill, so it inherits one, black
 * by SVG default.
 */
export const CountryBs: IconComponent = (props) =>
  renderFlag(props, <><path fill="#ffc72c" d="M0 0h513v342H0z"/><g fill="#00778b"><path d="M0 0h513v114H0zM0 228h513v114H0z"/></g><path d="M256 171 0 342V0z"/></>, "0 0 513 342");
