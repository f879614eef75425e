// Written by scripts/flags.mjs.
import { renderFlag } from "../../render-flag";
import type { IconComponent } from "../../icon-component";

export const CountryHt: IconComponent = (props) =>
  renderFlag(props, <><path fill="#00209f" d="M0 0h513v171H0z"/><path fill="#d21034" d="M0 171h513v171H0z"/><path fill="#FFF" d="m381.4 251.5-110.7-13.8-110.8 13.8V85.4h221.5z"/><circle fill="#00209f" cx="270.7" cy="182.3" r="55.4"/><circle fill="#d21034" cx="270.7" cy="182.3" r="27.7"/><path fill="#016a16" d="M229.1 100h83.1l-41.5 54.6z"/><path fill="#f1b517" d="M265.5 140.8h10v83h-10z"/><path fill="#016a16" d="M314.9 215.5h-88.5l-66.5 36h221.5z"/></>, "0 0 513 342");
