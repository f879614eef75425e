// Written by scripts/flags.mjs.
import { renderFlag } from "../../render-flag";
import type { IconComponent } from "../../icon-component";

/**
 * The white base shows as two strips of about 54.2 between the red and blue bands, nearly as high
 * as the red ones at 54.522.
 */
export const CountryTh: IconComponent = (props) =>
  renderFlag(props, <><path fill="#FFF" d="M0 85.334h512V426.66H0z"/><path fill="#0052B4" d="M0 194.056h512v123.882H0z"/><g fill="#D80027"><path d="M0 85.334h512v54.522H0zM0 372.143h512v54.522H0z"/></g></>, "0 85.333 512 341.333");
