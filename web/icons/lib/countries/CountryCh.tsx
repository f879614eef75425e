// Written by scripts/flags.mjs.
import { renderFlag } from "../../render-flag";
import type { IconComponent } from "../../icon-component";

/**
 * Centres a white cross with equal arms, 96 units wide, on a red 768 by 512 field.
 */
export const CountryCh: IconComponent = (props) =>
  renderFlag(props, <><path fill="red" d="M0 0h768v512H0V0z"/><path fill="#FFF" d="M336 96h96v112h112v96H432v112h-96V304H224v-96h112V96z"/></>, "0 0 768 512");
