/*
 * Strokes one person in full, the edge of a second behind on the right, and a four-pointed sparkle
 * centred on (19,17).
 */
import type { IconComponent } from "../icon-component";
import { renderOutline } from "../render-icon";

export const TeamSparkle: IconComponent = (props) =>
  renderOutline(
    props,
    "M2 21v-2a4 4 0 0 1 4-4h4a4 4 0 0 1 4 4v2M4 7a4 4 0 1 0 8 0 4 4 0 1 0-8 0zM15 3.128a4 4 0 0 1 0 7.744M19 13.5c.4 2.5 1 3.1 3.5 3.5-2.5.4-3.1 1-3.5 3.5-.4-2.5-1-3.1-3.5-3.5 2.5-.4 3.1-1 3.5-3.5z",
  );
