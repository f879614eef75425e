// Written by scripts/icons.mjs.
import { renderFilled } from "../render-icon";
import type { IconComponent } from "../icon-component";

/**
 * The small circle winds clockwise while the tag edge winds counterclockwise, so it stays a hole
 * under either SVG fill rule.
 */
export const Tag: IconComponent = (props) =>
  renderFilled(props, "M22.81 12.75L13.5 3.44A1.487 1.487 0 0 0 12.44 3H3.75a.75 .75 0 0 0-.75 .75v8.69A1.487 1.487 0 0 0 3.44 13.5L12.75 22.81a1.5 1.5 0 0 0 2.122 0l7.939-7.939a1.5 1.5 0 0 0 0-2.122ZM7.875 9A1.125 1.125 0 1 1 9 7.875A1.125 1.125 0 0 1 7.875 9Z");
