/*
 * Fills a cloud, built mostly from linked arcs of radius 3.2 to 4.4, in one fixed blue.
 */
import { renderIcon } from "../render-icon";
import type { IconComponent } from "../icon-component";

export const SalesforceColored: IconComponent = (props) =>
  renderIcon(
    props,
    <path
      d="M10.3 6.9a4.2 4.2 0 0 1 6.7.9 4.3 4.3 0 0 1 1.5-.3 4.4 4.4 0 0 1 0 8.8q-.5 0-.9-.1a3.2 3.2 0 0 1-4.3 1.3 3.7 3.7 0 0 1-6.9-.1 3.4 3.4 0 0 1-3.2-5.1 3.9 3.9 0 0 1 7.1-5.4z"
      fill="#00A1E0"
    />,
  );
