// Written by scripts/flags.mjs.
import { renderFlag } from "../../render-flag";
import type { IconComponent } from "../../icon-component";

/**
 * Fills the canvas green, then covers everything right of x=197 with yellow above y=171 and red
 * below.
 */
export const CountryBj: IconComponent = (props) =>
  renderFlag(props, <><path fill="#008751" d="M0 0h513v342H0z"/><path fill="#fcd116" d="M197 0h316v171H197z"/><path fill="#e8112d" d="M197 171h316v171H197z"/></>, "0 0 513 342");
