/*
 * Strokes the letters R, U, X and O as one currentcolor path, so the word recolours as a whole.
 * The grid is 60 by 20.
 */
import { renderIcon } from "../render-icon";
import type { IconComponent } from "../icon-component";

export const RuxoLogoFull: IconComponent = (props) =>
  renderIcon(
    props,
    <path
      d="M2.5 10.5V17.5M2.5 2.5H9.6a4 4 0 0 1 0 8H2.5ZM10.2 10.5 14.5 17.5M20 7.5V13a4.5 4.5 0 0 0 9 0V7.5M34.5 7.5l8 10M42.5 7.5l-8 10M47 12.5a5 5 0 1 0 10 0 5 5 0 1 0-10 0z"
      stroke="currentcolor"
      strokeWidth="4.2"
      strokeLinecap="round"
      strokeLinejoin="round"
    />,
    { viewBox: "0 0 60 20" },
  );
