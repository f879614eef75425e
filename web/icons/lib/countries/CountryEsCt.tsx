// Written by scripts/flags.mjs.
import { renderFlag } from "../../render-flag";
import type { IconComponent } from "../../icon-component";

/**
 * Draws four 60-unit red strokes across yellow, spaced 120 apart so that five equal yellow stripes
 * remain.
 */
export const CountryEsCt: IconComponent = (props) =>
  renderFlag(props, <><path fill="#FCDD09" d="M0 0h810v540H0z"/><path stroke="#DA121A" strokeWidth="60" d="M0 90h810m0 120H0m0 120h810m0 120H0"/></>, "0 0 810 540");
