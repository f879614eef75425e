// Written by scripts/flags.mjs.
import { renderFlag } from "../../render-flag";
import type { IconComponent } from "../../icon-component";

/**
 * The white base supplies the two quarters without a fill of their own. The red star is the blue
 * one moved by 256 across and 171 down, so change both together.
 */
export const CountryPa: IconComponent = (props) =>
  renderFlag(props, <><path fill="#FFF" d="M0 0h513v342H0z"/><path fill="#da121a" d="M256.5 0H513v171H256.5z"/><path fill="#072357" d="M0 171h256.5v171H0zM128 37.9l11.8 36.4h38.3l-31 22.4 11.9 36.4-31-22.5-31 22.5 11.9-36.4-31-22.4h38.3z"/><path fill="#da121a" d="m384 208.9 11.8 36.4h38.3l-31 22.4 11.9 36.4-31-22.5-31 22.5 11.9-36.4-31-22.4h38.3z"/></>, "0 0 513 342");
