// Written by scripts/flags.mjs.
import { renderFlag } from "../../render-flag";
import type { IconComponent } from "../../icon-component";

export const CountryNe: IconComponent = (props) =>
  renderFlag(props, <><path fill="#FFF" d="M0 0h513v342H0z"/><path fill="#e05206" d="M0 0h513v114H0z"/><path fill="#0db02b" d="M0 228h513v114H0z"/><circle fill="#e05206" cx="256.5" cy="171" r="32"/></>, "0 0 513 342");
