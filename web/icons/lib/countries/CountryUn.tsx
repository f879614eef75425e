/*
 * Draws a white globe of circles and lines between two curved branches, all as strokes on blue.
 */
import { renderFlag } from "../../render-flag";
import type { IconComponent } from "../../icon-component";

/**
 * The group's fill of none keeps the circles open. Round caps add 11 to both ends of a dash, so
 * they bridge the gaps of 12.
 */
export const CountryUn: IconComponent = (props) =>
  renderFlag(
    props,
    <>
      <path d="M0 0h640v480H0z" fill="#4b92db" />
      <g fill="none" stroke="#fff" strokeWidth="9">
        <circle cx="320" cy="224" r="92" />
        <circle cx="320" cy="224" r="60" />
        <circle cx="320" cy="224" r="28" />
        <path d="M320 132v184M228 224h184M255 159l130 130M385 159L255 289" strokeWidth="6" />
        <path
          d="M222 130c-54 66-50 186 60 222l76 26M418 130c54 66 50 186-60 222l-76 26"
          strokeWidth="22"
          strokeLinecap="round"
          strokeDasharray="26 12"
        />
      </g>
    </>,
  );
