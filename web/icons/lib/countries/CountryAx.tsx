// Written by scripts/flags.mjs.
import { renderFlag } from "../../render-flag";
import type { IconComponent } from "../../icon-component";

/**
 * The red cross is painted over a wider yellow one, 42.7 against 79.8 units, which leaves a yellow
 * edge of about 18.6 on each side.
 */
export const CountryAx: IconComponent = (props) =>
  renderFlag(props, <><path fill="#0052B4" d="M0 0h513v342H0z"/><path fill="#FFDA44" d="M513 210.9H202.2V342h-79.8V210.9H0V131.1h122.4V0h79.8v131.1H513v61.2z"/><path fill="#D80027" d="M513 149.7v42.6H183.7V342H141V192.3H0v-42.6h141V0h42.7v149.7z"/></>, "0 0 513 342");
