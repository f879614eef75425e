// Written by scripts/icons.mjs.
import { renderFilled } from "../render-icon";
import type { IconComponent } from "../icon-component";

/**
 * One closed outline covers three bars, with tops at y 12, 7.5 and 3, and the 1.5 thick baseline
 * that joins them.
 */
export const ReportFilled: IconComponent = (props) =>
  renderFilled(props, "M21.75 19.5a.75 .75 0 0 1-.75 .75H3a.75 .75 0 0 1 0-1.5h.75V12.75a.75 .75 0 0 1 .75-.75H6.75a.75 .75 0 0 1 .75 .75v6H9V8.25a.75 .75 0 0 1 .75-.75h3a.75 .75 0 0 1 .75 .75V18.75h1.5V3.75a.75 .75 0 0 1 .75-.75h3.75a.75 .75 0 0 1 .75 .75V18.75h.75A.75 .75 0 0 1 21.75 19.5Z");
