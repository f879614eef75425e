// Written by scripts/icons.mjs.
import { renderFilled } from "../render-icon";
import type { IconComponent } from "../icon-component";

/**
 * The tick is a closed shape wound against the disc, so it is cut out; reversing either direction
 * would fill it under the nonzero rule.
 */
export const CheckCircleFilled: IconComponent = (props) =>
  renderFilled(props, "M12 2.25A9.75 9.75 0 1 0 21.75 12A9.76 9.76 0 0 0 12 2.25ZM16.281 10.281l-5.25 5.25a.75 .75 0 0 1-1.061 0l-2.25-2.25a.75 .75 0 0 1 1.061-1.061L10.5 13.94l4.719-4.72a.75 .75 0 0 1 1.061 1.061Z");
