// Written by scripts/flags.mjs.
import { renderFlag } from "../../render-flag";
import type { IconComponent } from "../../icon-component";

/**
 * The lowest band has no fill and so defaults to black. The triangle comes last because it crosses
 * all three bands.
 */
export const CountrySd: IconComponent = (props) =>
  renderFlag(props, <><path fill="#cb0f32" d="M0 0h513v114H0z"/><path fill="#FFF" d="M0 114h513v114H0z"/><path d="M0 228h513v114H0z"/><path fill="#006e28" d="m0 0 200 171L0 342z"/></>, "0 0 513 342");
