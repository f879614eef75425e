// Written by scripts/flags.mjs.
import { renderFlag } from "../../render-flag";
import type { IconComponent } from "../../icon-component";

/**
 * Paints the white landmass as a single straight-edged polygon over a blue field, in a 744 by 496
 * box.
 */
export const CountryAq: IconComponent = (props) =>
  renderFlag(props, <><path fill="#3A7DCE" d="M0 0h744v496H0V0z"/><path fill="#fff" d="m120 125 90 63 54-14 23-81 61-36 92 14 105 55 6 90 34 12v92l-65 115-78 24-72-17 18-30-8-32-10 9-162-25-49-85 20-46-49-62z"/></>, "0 0 744 496");
