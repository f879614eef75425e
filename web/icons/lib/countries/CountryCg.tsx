// Written by scripts/flags.mjs.
import { renderFlag } from "../../render-flag";
import type { IconComponent } from "../../icon-component";

/**
 * Overlaps yellow on green and then red on yellow, leaving a diagonal yellow band between two
 * corner triangles.
 */
export const CountryCg: IconComponent = (props) =>
  renderFlag(props, <><path fill="#009739" d="M0 0h900v600H0z"/><path d="M0 600 600 0h300v600z" fill="#ffd100"/><path d="M900 0v600H300z" fill="#dc241f"/></>, "0 0 900 600");
