// Written by scripts/flags.mjs.
import { renderFlag } from "../../render-flag";
import type { IconComponent } from "../../icon-component";

/**
 * The yellow base shows between x 170.663 and 341.337; the blue and red bands cover the rest, so
 * they must follow it.
 */
export const CountryTd: IconComponent = (props) =>
  renderFlag(props, <><path fill="#FFDA44" d="M0 85.331h512v341.337H0z"/><path fill="#0052B4" d="M0 85.331h170.663v341.337H0z"/><path fill="#D80027" d="M341.337 85.331H512v341.337H341.337z"/></>, "0 85.333 512 341.333");
