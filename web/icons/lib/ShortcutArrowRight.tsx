// Written by scripts/icons.mjs.
import { renderFilled } from "../render-icon";
import type { IconComponent } from "../icon-component";

/**
 * Fills an arrow that drops and then turns right. The path needs its own view box, one unit taller
 * than it is wide.
 */
export const ShortcutArrowRight: IconComponent = (props) =>
  renderFilled(props, "M20.781 17.031l-4.5 4.5A.75 .75 0 0 1 15 21V17.25H6.75a.75 .75 0 0 1-.75-.75V3a.75 .75 0 0 1 1.5 0V15.75h7.5V12a.75 .75 0 0 1 1.281-.531l4.5 4.5A.75 .75 0 0 1 20.781 17.031Z", { viewBox: "0 0 24 25" });
