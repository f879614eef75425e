/*
 * Fills a rounded speech bubble in one orange; its tail points down from the middle of the bottom
 * edge.
 */
import { renderIcon } from "../render-icon";
import type { IconComponent } from "../icon-component";

export const QuintaroColored: IconComponent = (props) =>
  renderIcon(
    props,
    <path
      d="M6 3h12a4 4 0 0 1 4 4v7a4 4 0 0 1-4 4h-2.6l-2.6 2.7a1.1 1.1 0 0 1-1.6 0L8.6 18H6a4 4 0 0 1-4-4V7a4 4 0 0 1 4-4z"
      fill="#F04E23"
      fillRule="evenodd"
    />,
  );
