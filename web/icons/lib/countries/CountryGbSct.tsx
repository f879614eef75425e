// Written by scripts/flags.mjs.
import { renderFlag } from "../../render-flag";
import type { IconComponent } from "../../icon-component";

/**
 * Traces both diagonals of the white cross as one outline on blue, with its ends filling the
 * canvas corners.
 */
export const CountryGbSct: IconComponent = (props) =>
  renderFlag(props, <><path fill="#005EB8" d="M0 0h513v342H0z"/><path fill="#FFF" d="M0 302.1V342h59.9l196.6-131.1L453.1 342H513v-39.9L316.4 171 513 39.9V0h-59.9L256.5 131.1 59.9 0H0v39.9L196.7 171z"/></>, "0 0 513 342");
