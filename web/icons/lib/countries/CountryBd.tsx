// Written by scripts/flags.mjs.
import { renderFlag } from "../../render-flag";
import type { IconComponent } from "../../icon-component";

/**
 * The view box starts at y 85.333, so the circle's centre at 256.5 falls about 171 units down, at
 * half height.
 */
export const CountryBd: IconComponent = (props) =>
  renderFlag(props, <><path fill="#2d6e41" d="M0 85.331h513v342H0z"/><circle fill="#F40B32" cx="218.902" cy="256.5" r="115"/></>, "0 85.333 513 342");
