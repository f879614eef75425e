// Written by scripts/flags.mjs.
import { renderFlag } from "../../render-flag";
import type { IconComponent } from "../../icon-component";

/**
 * The disc is centred in height but sits left of the middle: x 220, not 256.5.
 */
export const CountryPw: IconComponent = (props) =>
  renderFlag(props, <><path fill="#09f" d="M0 0h513v342H0z"/><circle fill="#ff0" cx="220" cy="171" r="74"/></>, "0 0 513 342");
