/*
 * Draws a blue field with a white emblem and a ring of 24 copies of one star.
 */
import { renderFlag } from "../../render-flag";
import type { IconComponent } from "../../icon-component";

/**
 * Centred on the origin, so turning it does not shift it.
 */
const STAR = "M0-24l5.4 16.6h17.4l-14.1 10.2 5.4 16.6L0 9.2l-14.1 10.2 5.4-16.6-14.1-10.2h17.4z";
const ANGLES = [
  0, 15, 30, 45, 60, 75, 90, 105, 120, 135, 150, 165, 180, 195, 210, 225, 240, 255, 270, 285, 300, 315, 330, 345,
];

/**
 * The second rotation undoes the first and keeps each star upright: at 90 degrees it lands on x
 * 470, y 240.
 */
export const CountryPc: IconComponent = (props) =>
  renderFlag(
    props,
    <>
      <path d="M0 0h640v480H0z" fill="#00247d" />
      <path
        d="M330 150c58 48 76 104 62 158h-62zM312 182v126h-56c6-52 26-94 56-126zM236 324h170c-20 28-50 40-86 40s-66-12-84-40z"
        fill="#fff"
      />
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
