// Written by scripts/flags.mjs.
import { renderFlag } from "../../render-flag";
import type { IconComponent } from "../../icon-component";

export const CountryNf: IconComponent = (props) =>
  renderFlag(props, <><path fill="#FFF" d="M0 0h513v342H0z"/><g fill="#007934"><path d="M0 0h171v342H0zM342 0h171v342H342zM304 227 256 75l-48 152h41v40h14v-40z"/></g></>, "0 0 513 342");
