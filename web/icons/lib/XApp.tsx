// Written by scripts/icons.mjs.
import { renderFilled } from "../render-icon";
import type { IconComponent } from "../icon-component";

/**
 * The second subpath winds against the first and hollows out the thick diagonal. The view box is
 * 25 wide but 24 high.
 */
export const XApp: IconComponent = (props) =>
  renderFilled(props, "M13.862 10.468L21.148 2h-1.727l-6.326 7.353L8.043 2H2.215l7.64 11.119L2.215 22H3.942l6.68-7.765L15.957 22h5.828zM11.498 13.218l-.774-1.107L4.563 3.3h2.652l4.971 7.11l.774 1.107l6.462 9.242h-2.652z", { viewBox: "0 0 25 24" });
