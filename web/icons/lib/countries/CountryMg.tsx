// Written by scripts/flags.mjs.
import { renderFlag } from "../../render-flag";
import type { IconComponent } from "../../icon-component";

export const CountryMg: IconComponent = (props) =>
  renderFlag(props, <><path fill="#f9423a" d="M0 0h513v171H0z"/><path fill="#00843d" d="M0 171h513v171H0z"/><path fill="#FFF" d="M0 0h171v342H0z"/></>, "0 0 513 342");
