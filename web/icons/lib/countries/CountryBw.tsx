// Written by scripts/flags.mjs.
import { renderFlag } from "../../render-flag";
import type { IconComponent } from "../../icon-component";

/**
 * Leaves white strips between two blue bands and a middle band that sets no fill, so it inherits
 * SVG's default black.
 */
export const CountryBw: IconComponent = (props) =>
  renderFlag(props, <><path fill="#FFF" d="M0 0h513v342H0z"/><g fill="#6da9d2"><path d="M0 238h513v104H0zM0 0h513v104H0z"/></g><path d="M0 125.5h513v89.656H0z"/></>, "0 0 513 342");
