// Written by scripts/flags.mjs.
import { renderFlag } from "../../render-flag";
import type { IconComponent } from "../../icon-component";

/**
 * The order matters, as later paths paint over earlier ones. The yellow band covers y 155 to 187
 * and the star's top tip starts at 189, just clear of it.
 */
export const CountryNr: IconComponent = (props) =>
  renderFlag(props, <><path fill="#012169" d="M0 0h513v342H0z"/><path fill="#ffc72c" d="M0 155h513v32H0z"/><path fill="#FFF" d="m164.2 189 7.9 27.7 20.7-20-7 27.9 28-7-20.1 20.7 27.8 7.9-27.8 7.9 20.1 20.7-28-7 7 28-20.7-20.1-7.9 27.8-7.9-27.8-20.7 20.1 7-28-27.9 7 20-20.7-27.7-7.9 27.7-7.9-20-20.7 27.9 7-7-27.9 20.7 20z"/></>, "0 0 513 342");
