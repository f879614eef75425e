// Written by scripts/flags.mjs.
import { renderFlag } from "../../render-flag";
import type { IconComponent } from "../../icon-component";

export const CountryLv: IconComponent = (props) =>
  renderFlag(props, <><path fill="#FFF" d="M0 0h513v342H0z"/><g fill="#A2001D"><path d="M0 0h513v127.6H0zM0 214.4h513V342H0z"/></g></>, "0 0 513 342");
