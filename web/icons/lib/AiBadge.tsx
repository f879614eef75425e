/*
 * Draws a rounded badge with white letter strokes over a gradient whose ends are in drawing units,
 * so fill and border share one colour run.
 */
import type { IconComponent } from "../icon-component";
import { renderIcon, useDrawingId } from "../render-icon";

export const AiBadge: IconComponent = (props) => {
  // Ids are document-wide, so the gradient and both url() references must use this same value.
  const id = useDrawingId();
  return renderIcon(
    props,
    <>
      <linearGradient id={id} x1="2" y1="5" x2="22" y2="19" gradientUnits="userSpaceOnUse">
        <stop stopColor="#8609FF" />
        <stop offset="0.980105" stopColor="#004BC2" />
      </linearGradient>
      <rect x="3" y="5" width="18" height="14" rx="4" fill={`url(#${id})`} stroke={`url(#${id})`} strokeWidth="2" />
      <path
        d="M6.5 15.5 9.75 8.5 13 15.5M7.75 13h4M16.75 8.5v7"
        stroke="#FFF"
        strokeWidth="1.6"
        strokeLinecap="round"
        strokeLinejoin="round"
      />
    </>,
  );
};
