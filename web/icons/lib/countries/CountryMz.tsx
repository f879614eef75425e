// Written by scripts/flags.mjs.
import { renderFlag } from "../../render-flag";
import type { IconComponent } from "../../icon-component";

export const CountryMz: IconComponent = (props) =>
  renderFlag(props, <><path fill="#FFF" d="M0 0h513v342H0z"/><path fill="#006d66" d="M0 0h513v104H0z"/><path d="M0 119h513v104H0z"/><path fill="#f4d900" d="M0 238h513v104H0z"/><path fill="#cb0f31" d="M256 171 0 342V0z"/><path fill="#f4d900" d="m83.5 109.8 15.1 46.5h48.9L107.9 185l15.1 46.5-39.5-28.7-39.6 28.7L59 185l-39.5-28.7h48.9z"/></>, "0 0 513 342");
