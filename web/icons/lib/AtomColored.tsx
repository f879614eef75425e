/*
 * Draws a nucleus and one ellipse at three angles; the viewBox is centred on the origin, so shapes
 * need no centre and rotate about (0, 0).
 */
import { renderIcon } from "../render-icon";
import type { IconComponent } from "../icon-component";

export const AtomColored: IconComponent = (props) =>
  renderIcon(
    props,
    <>
      <circle r="2" fill="#387CA1" />
      <g stroke="#387CA1" strokeWidth="1">
        <ellipse rx="10" ry="4.5" />
        <ellipse rx="10" ry="4.5" transform="rotate(60)" />
        <ellipse rx="10" ry="4.5" transform="rotate(120)" />
      </g>
    </>,
    { viewBox: "-10.5 -9.45 21 18.9", takesTitle: true },
  );
