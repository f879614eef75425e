// Written by scripts/icons.mjs.
import { renderOutline } from "../render-icon";
import type { IconComponent } from "../icon-component";

/**
 * Crescent made of a radius 9 outer arc and a radius 6 inner arc with rounded tips.
 */
export const NightMode: IconComponent = (props) =>
  renderOutline(props, "M20.985 12.486a9 9 0 1 1-9.473-9.472c.405-.022 .617 .46 .402 .803a6 6 0 0 0 8.268 8.268c.344-.215 .825-.004 .803 .401");
