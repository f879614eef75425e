/*
 * Draws a white camera outline over a rounded square filled with a gradient. Later shapes paint
 * over earlier ones, so the square has to come first.
 */
import { renderIcon, useDrawingId } from "../render-icon";
import type { IconComponent } from "../icon-component";

export const InstagramColored: IconComponent = (props) => {
  // A url reference finds its gradient by id, so the definition and the fill must use the same
  // value.
  const id = useDrawingId();
  return renderIcon(
    props,
    <>
      <defs>
        <linearGradient id={`${id}-0`} x1="5" y1="22" x2="19" y2="2" gradientUnits="userSpaceOnUse">
          <stop stopColor="#FEC053" />
          <stop offset="0.35" stopColor="#F2203E" />
          <stop offset="0.65" stopColor="#B729A8" />
          <stop offset="1" stopColor="#5342D6" />
        </linearGradient>
      </defs>
      <rect x="2" y="2" width="20" height="20" rx="5.5" fill={`url(#${id}-0)`} />
      <rect x="5.5" y="5.5" width="13" height="13" rx="3.75" stroke="white" strokeWidth="1.6" />
      <circle cx="12" cy="12" r="3.1" stroke="white" strokeWidth="1.6" />
      <circle cx="15.9" cy="8.1" r="0.95" fill="white" />
    </>,
  );
};
