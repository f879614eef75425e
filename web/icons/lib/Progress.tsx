// Written by scripts/icons.mjs.
import { renderOutline } from "../render-icon";
import type { IconComponent } from "../icon-component";

/**
 * Eight spokes around an empty centre; the inner end of each lies about 6 units from the middle.
 */
export const Progress: IconComponent = (props) =>
  renderOutline(props, "M12 2v4M16.2 7.8l2.9-2.9M18 12h4M16.2 16.2l2.9 2.9M12 18v4M4.9 19.1l2.9-2.9M2 12h4M4.9 4.9l2.9 2.9", { takesTitle: true });
