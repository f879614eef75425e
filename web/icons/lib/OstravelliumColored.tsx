/*
 * Fills an open-book shape in one purple. The upright slot in the middle, a rounded bar 2.4 wide,
 * is cut out of the spine by evenodd.
 */
import { renderIcon } from "../render-icon";
import type { IconComponent } from "../icon-component";

export const OstravelliumColored: IconComponent = (props) =>
  renderIcon(
    props,
    <path
      d="M4.5 3.5c2.7 0 5.3.7 7.5 2.2 2.2-1.5 4.8-2.2 7.5-2.2A2.5 2.5 0 0 1 22 6v10.5a2.5 2.5 0 0 1-2.5 2.5c-2.2 0-4.4.6-6.3 1.7a2.4 2.4 0 0 1-2.4 0A12.5 12.5 0 0 0 4.5 19 2.5 2.5 0 0 1 2 16.5V6a2.5 2.5 0 0 1 2.5-2.5zM10.8 8.8v7.4a1.2 1.2 0 0 0 2.4 0V8.8a1.2 1.2 0 0 0-2.4 0z"
      fill="#9146FF"
      fillRule="evenodd"
    />,
  );
