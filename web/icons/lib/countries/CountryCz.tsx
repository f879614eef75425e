// Written by scripts/flags.mjs.
import { renderFlag } from "../../render-flag";
import type { IconComponent } from "../../icon-component";

/**
 * Paints red and white halves with slanted left edges over blue, so the uncovered blue forms the
 * left triangle.
 */
export const CountryCz: IconComponent = (props) =>
  renderFlag(props, <><path fill="#11457e" d="M0 0h513v342H0z"/><path fill="#d7141a" d="M513 171v171H0l256.5-171z"/><path fill="#FFF" d="M513 0v171H256.5L0 0z"/></>, "0 0 513 342");
