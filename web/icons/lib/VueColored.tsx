// Written by scripts/icons.mjs.
import { renderIcon } from "../render-icon";
import type { IconComponent } from "../icon-component";

/**
 * The dark inner chevron is painted second because it overlaps the green one. The coordinates fit
 * a 16 by 16 view box, so that option must stay with the paths.
 */
export const VueColored: IconComponent = (props) =>
  renderIcon(props, <><path d="M14.667 2.228H9.144L8 4.2L6.856 2.228H1.333L8 13.772Z" fill="#41B883" fillRule="evenodd" /><path d="M8 9.156L4.2 2.572H6.661L8 4.894l1.339-2.322h2.461Z" fill="#35495E" fillRule="evenodd" /></>, { viewBox: "0 0 16 16", takesTitle: true });
