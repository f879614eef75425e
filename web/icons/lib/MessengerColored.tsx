// Written by scripts/icons.mjs.
import { renderIcon } from "../render-icon";
import type { IconComponent } from "../icon-component";

/**
 * A blue bubble with a white zigzag on top. SVG paints in document order, so the white path has to
 * stay second or the bubble would hide it. Both colours are fixed instead of following
 * currentcolor.
 */
export const MessengerColored: IconComponent = (props) =>
  renderIcon(props, <><path d="M12 2C6.367 2 2 6.127 2 11.7c0 2.916 1.195 5.434 3.141 7.175a.8 .8 0 0 1 .269 .569l.054 1.779a.8 .8 0 0 0 1.123 .708l1.984-.877a.8 .8 0 0 1 .534-.038A10.833 10.833 0 0 0 12 21.4c5.633 0 10-4.127 10-9.7S17.633 2 12 2" fill="#0866FF" fillRule="evenodd" /><path d="M17.672 8.2c.435-.025 .809 .472 .525 .912l-3.482 5.381a.589 .589 0 0 1-.814 .173l-3.225-2.087a.367 .367 0 0 0-.408 .006l-3.636 2.508c-.531 .365-1.179-.264-.829-.805l3.483-5.381a.588 .588 0 0 1 .814-.175l3.225 2.087c.125 .081 .287 .078 .409-.006l3.635-2.507a.583 .583 0 0 1 .303-.108" fill="white" fillRule="evenodd" /></>);
