/*
 * Lays a green diagonal cross and then a white upright cross over red.
 */
import { renderFlag } from "../../render-flag";
import type { IconComponent } from "../../icon-component";

/**
 * The white strokes come last so they cover the green where the lines meet at (320, 240).
 */
export const CountryEsPv: IconComponent = (props) =>
  renderFlag(
    props,
    <>
      <path d="M0 0h640v480H0z" fill="#d52b1e" />
      <path d="M0 0l640 480M640 0L0 480" stroke="#009b48" strokeWidth="58" />
      <path d="M320 0v480M0 240h640" stroke="#fff" strokeWidth="58" />
    </>,
  );
