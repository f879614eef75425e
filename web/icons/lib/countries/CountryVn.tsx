// Written by scripts/flags.mjs.
import { renderFlag } from "../../render-flag";
import type { IconComponent } from "../../icon-component";

/**
 * The red outline starts partway along the top edge but still encloses the whole width. The star
 * spans x 160 to 352, centred on 256.
 */
export const CountryVn: IconComponent = (props) =>
  renderFlag(props, <><path fill="#D80027" d="M196.641 85.337H0v341.326h512V85.337z"/><path fill="#FFDA44" d="m256 157.279 22.663 69.747H352l-59.332 43.106 22.664 69.749L256 296.774l-59.332 43.107 22.664-69.749L160 227.026h73.337z"/></>, "0 85.333 512 341.333");
