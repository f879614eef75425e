// Written by scripts/icons.mjs.
import { renderFilled } from "../render-icon";
import type { IconComponent } from "../icon-component";

/**
 * The cross is one closed outline wound against the disc, as the tick is in CheckCircleFilled, so
 * it shows as a gap and not paint.
 */
export const CloseCircleFilled: IconComponent = (props) =>
  renderFilled(props, "M12 2.25A9.75 9.75 0 1 0 21.75 12A9.76 9.76 0 0 0 12 2.25ZM15.531 14.469a.75 .75 0 0 1-1.061 1.061L12 13.06l-2.469 2.47a.75 .75 0 0 1-1.061-1.061L10.94 12L8.469 9.531a.75 .75 0 0 1 1.061-1.061L12 10.94l2.469-2.47a.75 .75 0 0 1 1.061 1.061L13.06 12Z");
