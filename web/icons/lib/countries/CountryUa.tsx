// Written by scripts/flags.mjs.
import { renderFlag } from "../../render-flag";
import type { IconComponent } from "../../icon-component";

/**
 * Blue ends at y 256, the middle of the box, and leaves the yellow base below.
 */
export const CountryUa: IconComponent = (props) =>
  renderFlag(props, <><path fill="#FFDA44" d="M0 85.337h512v341.326H0z"/><path fill="#338AF3" d="M0 85.337h512V256H0z"/></>, "0 85.333 512 341.333");
