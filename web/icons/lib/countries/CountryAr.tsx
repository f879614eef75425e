// Written by scripts/flags.mjs.
import { renderFlag } from "../../render-flag";
import type { IconComponent } from "../../icon-component";

/**
 * One path holds both blue bands. The sun sits at the middle, (256.5,171), and its stroke carries
 * it out to radius 42.5.
 */
export const CountryAr: IconComponent = (props) =>
  renderFlag(props, <><path fill="#FFF" d="M0 0h512v342H0z"/><path fill="#338AF3" d="M0 0h512v114H0zM0 228h512v114H0z"/><circle fill="#FFDA44" stroke="#d6ab00" strokeWidth="5" cx="256.5" cy="171" r="40"/></>, "0 0 513 342");
