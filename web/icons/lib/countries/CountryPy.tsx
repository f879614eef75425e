// Written by scripts/flags.mjs.
import { renderFlag } from "../../render-flag";
import type { IconComponent } from "../../icon-component";

/**
 * The green ring is open at the top, with radii of about 20.5 and 32.8. The last circle needs its
 * fill of none: it has radius 45 and is drawn on top, so a black fill would hide ring and star.
 */
export const CountryPy: IconComponent = (props) =>
  renderFlag(props, <><path fill="#FFF" d="M0 0h513v342H0z"/><path fill="#D52B1E" d="M0 0h513v114H0z"/><path fill="#0038A8" d="M0 228h513v114H0z"/><path fill="#009B3A" d="m279.7 148-8.7 8.7c3.7 3.7 6 8.8 6 14.5 0 11.3-9.2 20.5-20.5 20.5s-20.5-9.2-20.5-20.5c0-5.7 2.3-10.8 6-14.5l-8.7-8.7c-5.9 5.9-9.6 14.1-9.6 23.2 0 18.1 14.7 32.8 32.8 32.8s32.8-14.7 32.8-32.8c0-9.1-3.7-17.3-9.6-23.2z"/><path fill="#FEDF00" stroke="#000" d="m256.5 157.2 3.2 9.9h10.5l-8.5 6.2 3.2 9.9-8.4-6.2-8.4 6.2 3.2-9.9-8.5-6.2h10.5z"/><circle fill="none" stroke="#000" strokeWidth="2" cx="256.5" cy="171" r="45"/></>, "0 0 513 342");
