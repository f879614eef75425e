// Written by scripts/flags.mjs.
import { drawFlag } from "../../draw-flag";
import type { IconComponent } from "../../icon-component";

export const CountryId: IconComponent = (props) =>
  drawFlag(props, <><path fill="#FFF" d="M0 0h513v342H0z"/><path fill="#E00" d="M0 0h513v171H0z"/></>, "0 0 513 342");
