// Written by scripts/flags.mjs.
import { renderFlag } from "../../render-flag";
import type { IconComponent } from "../../icon-component";

/**
 * The rectangles all start at the top and shrink from 600 to 400 to 200, so reordering them would
 * hide bands. The stars' lines cross, and the default nonzero rule fills their centres.
 */
export const CountrySy: IconComponent = (props) =>
  renderFlag(props, <><path d="M0 0h900v600H0z" fill="#0f0f0f"/><path d="M0 0h900v400H0z" fill="#fff"/><path d="M0 0h900v200H0z" fill="#047a3f"/><path d="m176.26 375 48.738-150 48.738 150-127.6-92.705h157.72M626.256 375l48.738-150 48.738 150-127.6-92.705h157.72M401.252 375l48.738-150 48.738 150-127.6-92.705h157.72" fill="#ce1126"/></>, "0 0 900 600");
