// Written by scripts/flags.mjs.
import { renderFlag } from "../../render-flag";
import type { IconComponent } from "../../icon-component";

/**
 * Traces both 60-unit arms of a white cross as one path on red, its upright left of centre.
 */
export const CountryDk: IconComponent = (props) =>
  renderFlag(props, <><path fill="#c60c30" d="M0 0h513v342H0z"/><path fill="#FFF" d="M190 0h-60v140H0v60h130v142h60V200h323v-60H190z"/></>, "0 0 513 342");
