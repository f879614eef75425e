/*
 * Fills solid shapes on the same centres as TeamSparkle but larger: the head has radius 5 instead
 * of 4, and the sparkle reaches 4.5 instead of 3.5.
 */
import type { IconComponent } from "../icon-component";
import { renderFilled } from "../render-icon";

export const TeamSparkleFilled: IconComponent = (props) =>
  renderFilled(
    props,
    "M1 21v-2a5 5 0 0 1 5-5h4a5 5 0 0 1 5 5v2a1 1 0 0 1-1 1H2a1 1 0 0 1-1-1zM3 7a5 5 0 1 0 10 0A5 5 0 1 0 3 7zM14 2.1a5 5 0 0 1 0 9.8 7 7 0 0 0 0-9.8zM19 12.5c.5 3.2 1.3 4 4.5 4.5-3.2.5-4 1.3-4.5 4.5-.5-3.2-1.3-4-4.5-4.5 3.2-.5 4-1.3 4.5-4.5z",
  );
