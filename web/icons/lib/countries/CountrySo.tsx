// Written by scripts/flags.mjs.
import { renderFlag } from "../../render-flag";
import type { IconComponent } from "../../icon-component";

/**
 * The box is 3:2 but fills a 640 by 480 flag, so the star grows 1.25 times in width and about 1.41
 * in height.
 */
export const CountrySo: IconComponent = (props) =>
  renderFlag(props, <><path fill="#338AF3" d="M0 85.331h512v341.337H0z"/><path fill="#FFF" d="m256 157.273 22.663 69.748H352l-59.332 43.106 22.664 69.749L256 296.769l-59.332 43.107 22.664-69.749L160 227.021h73.337z"/></>, "0 85.333 512 341.333");
