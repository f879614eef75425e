// Written by scripts/flags.mjs.
import { renderFlag } from "../../render-flag";
import type { IconComponent } from "../../icon-component";

/**
 * Covers the top third with green and the bottom with blue, so the yellow field shows as the
 * middle band.
 */
export const CountryGa: IconComponent = (props) =>
  renderFlag(props, <><path fill="#FFDA44" d="M0 0h513v342H0z"/><path fill="#6DA544" d="M0 0h513v114H0z"/><path fill="#0052B4" d="M0 228h513v114H0z"/></>, "0 0 513 342");
