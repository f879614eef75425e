/*
 * Fills a cog in currentcolor and strokes it too, which adds 1 unit along the edge. evenodd leaves
 * the hub empty, and the stroke narrows that hole from radius 4 to 3.
 */
import type { IconComponent } from "../icon-component";
import { renderIcon } from "../render-icon";

export const SettingsFilled: IconComponent = (props) =>
  renderIcon(
    props,
    <path
      d="M9.671 4.136a2.34 2.34 0 0 1 4.659 0a2.34 2.34 0 0 0 3.319 1.915a2.34 2.34 0 0 1 2.33 4.033a2.34 2.34 0 0 0 0 3.831a2.34 2.34 0 0 1-2.33 4.033a2.34 2.34 0 0 0-3.319 1.915a2.34 2.34 0 0 1-4.659 0a2.34 2.34 0 0 0-3.32-1.915a2.34 2.34 0 0 1-2.33-4.033a2.34 2.34 0 0 0 0-3.831A2.34 2.34 0 0 1 6.35 6.051a2.34 2.34 0 0 0 3.319-1.915M8 12a4 4 0 1 0 8 0a4 4 0 1 0-8 0z"
      fill="currentcolor"
      fillRule="evenodd"
      stroke="currentcolor"
      strokeWidth="2"
      strokeLinejoin="round"
    />,
  );
