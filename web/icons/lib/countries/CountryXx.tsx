/*
 * Draws a blank flag crossed from corner to corner.
 */
import { renderFlag } from "../../render-flag";
import type { IconComponent } from "../../icon-component";

/**
 * The inset of .5 keeps nearly all of the border's stroke inside the box.
 */
export const CountryXx: IconComponent = (props) =>
  renderFlag(
    props,
    <>
      <path d="M.5 .5h638.9v478.9H.5z" fill="#fff" stroke="#adb5bd" strokeWidth="1.1" />
      <path d="M.5 .5l639 479M639.5 .5L.5 479.5" fill="none" stroke="#adb5bd" strokeWidth="1.1" />
    </>,
  );
