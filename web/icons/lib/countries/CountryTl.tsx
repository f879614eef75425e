// Written by scripts/flags.mjs.
import { renderFlag } from "../../render-flag";
import type { IconComponent } from "../../icon-component";

/**
 * The triangle without a fill is black by default. Its tip at x 189.217 reaches past the yellow
 * chevron's inner corner at 155.826, so it must be drawn after the chevron.
 */
export const CountryTl: IconComponent = (props) =>
  renderFlag(props, <><path fill="#D80027" d="M0 85.337h512v341.326H0z"/><path fill="#FFDA44" d="M256 256 0 90.691v44.242L155.826 256 0 377.067v44.242z"/><path d="M0 90.691v330.618L189.217 256z"/><path fill="#FFF" d="m44.184 213.36 24.912 23.577 30.121-16.41-14.723 30.98 24.911 23.575-34.012-4.43L60.67 301.63l-6.296-33.716-34.012-4.43 30.119-16.408z"/></>, "0 85.333 512 341.333");
