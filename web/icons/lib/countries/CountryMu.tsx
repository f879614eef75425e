// Written by scripts/flags.mjs.
import { renderFlag } from "../../render-flag";
import type { IconComponent } from "../../icon-component";

export const CountryMu: IconComponent = (props) =>
  renderFlag(props, <><path fill="#d01c1f" d="M0 0h513v85.5H0z"/><path fill="#2d3359" d="M0 85.5h513V171H0z"/><path fill="#f7b718" d="M0 171h513v85.5H0z"/><path fill="#008658" d="M0 256.5h513V342H0z"/></>, "0 0 513 342");
