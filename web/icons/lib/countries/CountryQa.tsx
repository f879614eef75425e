// Written by scripts/flags.mjs.
import { renderFlag } from "../../render-flag";
import type { IconComponent } from "../../icon-component";

/**
 * The white edge zigzags between x 150.3 and 188 in nine teeth of about 38 each, which add up to
 * the full height of 342.
 */
export const CountryQa: IconComponent = (props) =>
  renderFlag(props, <><path fill="#8a1538" d="M0 0h513v342H0z"/><path fill="#FFF" d="M0 0v342h150.3l37.7-19.6-37.7-18.9 37.7-19-37.7-18.9 37.7-19-37.7-19 37.7-18.9-37.7-19 37.7-19-37.7-18.9 37.7-19-37.7-18.9 37.7-19-37.7-19L188 57l-37.7-19L188 19.1 150.3 0z"/></>, "0 0 513 342");
