/*
 * Shows a bitmap; props come last, so they can replace alt and src.
 */
import type { IconComponent } from "../icon-component";
import picture from "../images/copilot.png";

export const Copilot: IconComponent = (props) => <img alt="Copilot" src={picture} {...props} />;
