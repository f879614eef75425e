/*
 * Draws the Twilio shape in red, moved by half a unit so its centre is (12,12). Under the even-odd
 * rule the gap lies inside two circles and stays open, while a dot lies inside three and is
 * filled.
 */
import { renderIcon } from "../render-icon";
import type { IconComponent } from "../icon-component";

export const TwilioColored: IconComponent = (props) =>
  renderIcon(
    props,
    <path
      d="M2 12a10 10 0 1 0 20 0 10 10 0 1 0-20 0zM4.6 12a7.4 7.4 0 1 1 14.8 0 7.4 7.4 0 1 1-14.8 0zM7.4 9.5a2.1 2.1 0 1 0 4.2 0 2.1 2.1 0 1 0-4.2 0zM12.4 9.5a2.1 2.1 0 1 0 4.2 0 2.1 2.1 0 1 0-4.2 0zM7.4 14.5a2.1 2.1 0 1 0 4.2 0 2.1 2.1 0 1 0-4.2 0zM12.4 14.5a2.1 2.1 0 1 0 4.2 0 2.1 2.1 0 1 0-4.2 0z"
      fill="#F22F46"
      fillRule="evenodd"
    />,
  );
