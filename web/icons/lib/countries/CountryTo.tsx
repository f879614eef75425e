// Written by scripts/flags.mjs.
import { renderFlag } from "../../render-flag";
import type { IconComponent } from "../../icon-component";

/**
 * The white panel takes half the width and half the height. The cross is centred in it at x 128,
 * with arms 26.7 thick.
 */
export const CountryTo: IconComponent = (props) =>
  renderFlag(props, <><path fill="#D80027" d="M0 85.331h512v341.337H0z"/><path fill="#FFF" d="M0 85.331h256v170.663H0z"/><path fill="#D80027" d="M141.357 157.303V130.59h-26.714v26.713H87.93v26.713h26.713v26.713h26.714v-26.713h26.713v-26.713z"/></>, "0 85.333 512 341.333");
