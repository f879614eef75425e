/*
 * Paints a white wreath, a gold ring and a crescent over a green field. The drawing is laid out on
 * 640 by 480 and passes no view box, so it relies on what renderFlag uses by default. The group
 * sets a white stroke, which the ring overrides.
 */
import { renderFlag } from "../../render-flag";
import type { IconComponent } from "../../icon-component";

export const CountryArab: IconComponent = (props) =>
  renderFlag(
    props,
    <>
      <path d="M0 0h640v480H0z" fill="#007a3d" />
      <g fill="none" stroke="#fff">
        <path
          d="M238 118c-64 70-58 202 58 246M402 118c64 70 58 202-58 246"
          strokeWidth="26"
          strokeLinecap="round"
          strokeDasharray="28 12"
        />
        <circle cx="320" cy="228" r="84" stroke="#fcd116" strokeWidth="12" strokeDasharray="20 8" />
      </g>
      <path d="M276 200a50 50 0 1 0 88 0 56 56 0 1 1-88 0z" fill="#fff" />
      <path d="M288 210h64M296 190h48" stroke="#fff" strokeWidth="10" strokeLinecap="round" />
    </>,
  );
