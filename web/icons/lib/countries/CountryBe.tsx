// Written by scripts/flags.mjs.
import { renderFlag } from "../../render-flag";
import type { IconComponent } from "../../icon-component";

/**
 * The outer bands cover a third each and leave yellow in the middle; the left one falls back to
 * the default black.
 */
export const CountryBe: IconComponent = (props) =>
  renderFlag(props, <><path fill="#fdda25" d="M0 0h513v342H0z"/><path d="M0 0h171v342H0z"/><path fill="#ef3340" d="M342 0h171v342H342z"/></>, "0 0 513 342");
