// Written by scripts/flags.mjs.
import { renderFlag } from "../../render-flag";
import type { IconComponent } from "../../icon-component";

/**
 * The box starts at y 85.333, so the artwork's top edge is there and not at 0. The yellow base
 * shows between x 181.793 and 330.207, behind the star.
 */
export const CountrySn: IconComponent = (props) =>
  renderFlag(props, <><path fill="#FFDA44" d="M0 85.331h512v341.326H0z"/><path fill="#D80027" d="M330.207 85.331H512v341.337H330.207z"/><g fill="#496E2D"><path d="M0 85.331h181.793v341.337H0zM255.999 196.632l14.733 45.347h47.685l-38.576 28.029 14.734 45.348-38.576-28.026-38.577 28.026 14.737-45.348-38.576-28.029h47.681z"/></g></>, "0 85.333 512 341.333");
