// Written by scripts/flags.mjs.
import { renderFlag } from "../../render-flag";
import type { IconComponent } from "../../icon-component";

export const CountryNg: IconComponent = (props) =>
  renderFlag(props, <><path fill="#FFF" d="M0 0h513v342H0z"/><g fill="#008751"><path d="M0 0h171v342H0zM342 0h171v342H342z"/></g></>, "0 0 513 342");
