/*
 * Shows a bitmap; props come last, so a caller's alt or src wins.
 */
import type { IconComponent } from "../icon-component";
import picture from "../images/angular.png";

export const AngularColored: IconComponent = (props) => <img alt="AngularColored" src={picture} {...props} />;
