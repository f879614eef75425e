// Written by scripts/flags.mjs.
import { renderFlag } from "../../render-flag";
import type { IconComponent } from "../../icon-component";

/**
 * Covers the left third of a yellow field with red and the right third with green.
 */
export const CountryGn: IconComponent = (props) =>
  renderFlag(props, <><path fill="#FFDA44" d="M0 0h512v342H0z"/><path fill="#6DA544" d="M342 0h171v342H342z"/><path fill="#D80027" d="M0 0h171v342H0z"/></>, "0 0 513 342");
