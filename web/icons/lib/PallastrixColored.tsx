/*
 * Fills a rounded square with a bite at lower right that holds a separate circle; evenodd keeps
 * the bar near the top empty.
 */
import { renderIcon } from "../render-icon";
import type { IconComponent } from "../icon-component";

export const PallastrixColored: IconComponent = (props) =>
  renderIcon(
    props,
    <path
      d="M6 2h12a4 4 0 0 1 4 4v5.3a6.5 6.5 0 0 0-10.7 7.3H6a4 4 0 0 1-4-4V6a4 4 0 0 1 4-4zM7 6.5a1.25 1.25 0 0 0 0 2.5h7a1.25 1.25 0 0 0 0-2.5zM12.5 17.25a4.75 4.75 0 1 1 9.5 0 4.75 4.75 0 0 1-9.5 0z"
      fill="#C2307F"
      fillRule="evenodd"
    />,
  );
