// Written by scripts/flags.mjs.
import { renderFlag } from "../../render-flag";
import type { IconComponent } from "../../icon-component";

/**
 * Leaves the middle third of a near-black field between a blue top band and a white bottom band.
 */
export const CountryEe: IconComponent = (props) =>
  renderFlag(props, <><path fill="#111" d="M0 0h513v342H0z"/><path fill="#368FD8" d="M0 0h513v114H0z"/><path fill="#FFF" d="M0 228h513v114H0z"/></>, "0 0 513 342");
