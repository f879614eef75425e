// Written by scripts/flags.mjs.
import { renderFlag } from "../../render-flag";
import type { IconComponent } from "../../icon-component";

/**
 * The blue field takes half the height, and the yellow and green bands 85.5 each. The rays and the
 * disc share the centre x 420.6, y 89.8. The disc comes after the rays, and its stroke repeats the
 * field's blue to part the two.
 */
export const CountryRw: IconComponent = (props) =>
  renderFlag(props, <><path fill="#00A5E0" d="M0 0h513v171H0z"/><path fill="#F9D202" d="M0 171h513v85.5H0z"/><path fill="#1E5F3D" d="M0 256.5h513V342H0z"/><path fill="#F9D202" d="m420.6 36.1 2.3 35.9 11.6-34.1-7 35.3 19.9-29.9-15.8 32.2 27-23.7-23.7 27L467.1 63l-29.9 19.9 35.3-7-34.1 11.6 35.9 2.3-35.9 2.3 34.1 11.6-35.3-7 29.9 19.9-32.2-15.8 23.7 27-27-23.7 15.8 32.2-19.9-29.9 7 35.3-11.6-34.1-2.3 35.9-2.3-35.9-11.6 34.1 7-35.3-19.9 29.9 15.8-32.2-27 23.7 23.7-27-32.2 15.8L404 96.7l-35.3 7 34.1-11.6-35.9-2.3 35.9-2.3-34.1-11.6 35.3 7L374.1 63l32.2 15.8-23.7-27 27 23.7-15.8-32.2 19.9 29.9-7-35.3L418.3 72z"/><circle fill="#F9D202" stroke="#00A5E0" strokeWidth="2" cx="420.6" cy="89.8" r="15.9"/></>, "0 0 513 342");
