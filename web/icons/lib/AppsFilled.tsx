/*
 * Draws three solid 8-unit tiles and a plus with rounded ends; the plus sits upper right at (17,
 * 7), while in Apps it is lower right.
 */
import { renderFilled } from "../render-icon";
import type { IconComponent } from "../icon-component";

export const AppsFilled: IconComponent = (props) =>
  renderFilled(
    props,
    "M5 3h4a2 2 0 0 1 2 2v4a2 2 0 0 1-2 2H5a2 2 0 0 1-2-2V5a2 2 0 0 1 2-2zM5 13h4a2 2 0 0 1 2 2v4a2 2 0 0 1-2 2H5a2 2 0 0 1-2-2v-4a2 2 0 0 1 2-2zM15 13h4a2 2 0 0 1 2 2v4a2 2 0 0 1-2 2h-4a2 2 0 0 1-2-2v-4a2 2 0 0 1 2-2zM17 3a1 1 0 0 1 1 1v2h2a1 1 0 1 1 0 2h-2v2a1 1 0 1 1-2 0V8h-2a1 1 0 1 1 0-2h2V4a1 1 0 0 1 1-1z",
  );
