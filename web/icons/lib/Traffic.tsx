// Written by scripts/icons.mjs.
import { renderFilled } from "../render-icon";
import type { IconComponent } from "../icon-component";

/**
 * Fills a signal housing with two tabs on each side. The lamps centred on (12,8.25) and (12,15.75)
 * wind against the housing, which makes them holes.
 */
export const Traffic: IconComponent = (props) =>
  renderFilled(props, "M20.25 13.5H18.75V7.5h1.5a.75 .75 0 0 0 0-1.5H18.75V3.75a1.5 1.5 0 0 0-1.5-1.5H6.75A1.5 1.5 0 0 0 5.25 3.75V6H3.75a.75 .75 0 0 0 0 1.5H5.25v6H3.75a.75 .75 0 0 0 0 1.5H5.25v5.25a1.5 1.5 0 0 0 1.5 1.5H17.25a1.5 1.5 0 0 0 1.5-1.5V15h1.5a.75 .75 0 0 0 0-1.5ZM12 10.875a2.625 2.625 0 1 1 2.625-2.625A2.625 2.625 0 0 1 12 10.875ZM12 13.125a2.625 2.625 0 1 1-2.625 2.625A2.625 2.625 0 0 1 12 13.125Z");
