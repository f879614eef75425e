// Written by scripts/flags.mjs.
import { renderFlag } from "../../render-flag";
import type { IconComponent } from "../../icon-component";

/**
 * The blue path is left open, and its fill closes along y 171, which makes the lower half of a
 * disc of radius 73. The orange path is the upper half. The white bars and red shapes lie across
 * that seam, so they must come later.
 */
export const CountryPf: IconComponent = (props) =>
  renderFlag(props, <><path fill="#FFF" d="M0 0h513v342H0z"/><g fill="#D80027"><path d="M0 0h513v85H0zM0 257h513v85H0z"/></g><path fill="#1481DB" d="M329.5 171c0 40.3-32.7 73-73 73s-73-32.7-73-73"/><path fill="#FFAB50" d="M256.5 98c-40.3 0-73 32.7-73 73h146c0-40.3-32.7-73-73-73z"/><g fill="#FFF"><path d="M181.9 169.3h150.5v4.5H181.9z"/><path d="M222.4 162.9h66.5v10.9h-66.5z"/></g><g fill="#D80027" stroke="#630810" strokeWidth="2"><path d="M212.8 131.1H223s-1.6 55.5.1 57.4c11.9 13.5 25.3 0 25.3 0s-2.7 18.9-17.8 18.9-17.8-18.7-17.8-18.7v-57.6zM298.4 131.1h-10.2s1.6 55.5-.1 57.4c-11.9 13.5-25.3 0-25.3 0s2.7 18.9 17.8 18.9c15.1 0 17.8-18.7 17.8-18.7v-57.6zM242.6 156l25.9 6.9v-36.4s-14-3.8-14-16.8 14-9.6 14-9.6-25.9-4.6-25.9 8.1V156z"/></g></>, "0 0 513 342");
