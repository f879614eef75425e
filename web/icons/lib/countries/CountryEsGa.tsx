/*
 * Draws a blue diagonal band from top left to bottom right on white.
 */
import { renderFlag } from "../../render-flag";
import type { IconComponent } from "../../icon-component";

/**
 * Both long edges drop 397.5 over 530 units, matching the canvas diagonal's 3 to 4 slope.
 */
export const CountryEsGa: IconComponent = (props) =>
  renderFlag(
    props,
    <>
      <path d="M0 0h640v480H0z" fill="#fff" />
      <path d="M0 0h110l530 397.5V480H530L0 82.5z" fill="#09c" />
    </>,
  );
