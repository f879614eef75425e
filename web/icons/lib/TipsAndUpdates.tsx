// Written by scripts/icons.mjs.
import { renderFilled } from "../render-icon";
import type { IconComponent } from "../icon-component";

/**
 * Fills a base bar and a bulb, then cuts a curved highlight out of the bulb's upper right. The
 * highlight winds counterclockwise against the clockwise bulb; reversing it would fill it in under
 * the nonzero rule.
 */
export const TipsAndUpdates: IconComponent = (props) =>
  renderFilled(props, "M16.5 21.75a.75 .75 0 0 1-.75 .75H8.25a.75 .75 0 0 1 0-1.5h7.5A.75 .75 0 0 1 16.5 21.75ZM20.25 9.75a8.208 8.208 0 0 1-3.154 6.488A1.522 1.522 0 0 0 16.5 17.438v.563a1.5 1.5 0 0 1-1.5 1.5H9a1.5 1.5 0 0 1-1.5-1.5v-.563a1.5 1.5 0 0 0-.584-1.187A8.212 8.212 0 0 1 3.75 9.796C3.726 5.328 7.337 1.607 11.801 1.5A8.25 8.25 0 0 1 20.25 9.75ZM17.24 8.874a5.4 5.4 0 0 0-4.365-4.364a.75 .75 0 0 0-.249 1.479c1.553 .262 2.872 1.58 3.135 3.136A.75 .75 0 0 0 16.5 9.75a.844 .844 0 0 0 .127-.01A.75 .75 0 0 0 17.24 8.874Z");
