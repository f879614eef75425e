// Written by scripts/flags.mjs.
import { renderFlag } from "../../render-flag";
import type { IconComponent } from "../../icon-component";

/**
 * Paints both white bars before both blue ones, so the narrower blue cross stays unbroken and
 * keeps a white border against the red.
 */
export const CountryBv: IconComponent = (props) =>
  renderFlag(props, <><path fill="#EF2B2D" d="M0 0h513v342H0z"/><path fill="#FFF" d="M139.9 0h93.3v342h-93.3z"/><path fill="#FFF" d="M0 119h513v104.1H0z"/><path fill="#002868" d="M163.2 0h46.6v342h-46.6z"/><path fill="#002868" d="M0 145h513v52H0z"/></>, "0 0 513 342");
