// Written by scripts/flags.mjs.
import { renderFlag } from "../../render-flag";
import type { IconComponent } from "../../icon-component";

/**
 * The cross is one outline: its upright spans x 128.2 to 192.4, left of the middle at 256.5.
 */
export const CountrySe: IconComponent = (props) =>
  renderFlag(props, <><path fill="#004F8E" d="M0 0h513v342H0z"/><path fill="#F6C500" d="M192.4.3h-64.2v138.8H0v64.1h128.2V342h64.2V203.2H513v-64.1H192.4z"/></>, "0 0 513 342");
