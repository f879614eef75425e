// Written by scripts/flags.mjs.
import { renderFlag } from "../../render-flag";
import type { IconComponent } from "../../icon-component";

export const CountryMw: IconComponent = (props) =>
  renderFlag(props, <><path d="M0 0h513v114H0z"/><path fill="#ce1126" d="M0 114h513v114H0z"/><path fill="#339e35" d="M0 228h513v114H0z"/><circle fill="#ce1126" cx="256.5" cy="125" r="95"/><path d="M0 100h513v14H0z"/></>, "0 0 513 342");
