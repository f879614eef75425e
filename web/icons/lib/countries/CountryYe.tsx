// Written by scripts/flags.mjs.
import { renderFlag } from "../../render-flag";
import type { IconComponent } from "../../icon-component";

/**
 * The white base is the middle band. The lowest band has no fill, so it is black by default.
 */
export const CountryYe: IconComponent = (props) =>
  renderFlag(props, <><path fill="#FFF" d="M0 85.337h512v341.326H0z"/><path fill="#D80027" d="M0 85.337h512v113.775H0z"/><path d="M0 312.888h512v113.775H0z"/></>, "0 85.333 512 341.333");
