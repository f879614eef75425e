/*
 * Draws a white C-shaped arc on blue, surrounded by seven upright yellow stars.
 */
import { renderFlag } from "../../render-flag";
import type { IconComponent } from "../../icon-component";

const STAR = "M0-24l5.4 16.6h17.4l-14.1 10.2 5.4 16.6L0 9.2l-14.1 10.2 5.4-16.6-14.1-10.2h17.4z";
/**
 * Degrees clockwise from the top; 180 is absent, so the bottom stays empty.
 */
const ANGLES = [-135, -90, -45, 0, 45, 90, 135];

/**
 * Each star is turned, pushed out 150 units, then turned back to stay upright; at 90 it lands on
 * (470, 240).
 */
export const CountryCefta: IconComponent = (props) =>
  renderFlag(
    props,
    <>
      <path d="M0 0h640v480H0z" fill="#039" />
      <path d="M386 178a92 92 0 1 0 0 124" fill="none" stroke="#fff" strokeWidth="34" strokeLinecap="round" />
      {ANGLES.map((angle) => (
        <path
          key={angle}
          d={STAR}
          fill="#fc0"
          transform={`translate(320 240) rotate(${angle}) translate(0 -150) rotate(${-angle})`}
        />
      ))}
    </>,
  );
