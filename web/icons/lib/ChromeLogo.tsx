/*
 * Draws one blade three times around the centre, then a white and a blue disc on top, which must
 * come last to cover the blades' inner ends.
 */
import type { IconComponent } from "../icon-component";
import { renderIcon, useDrawingId } from "../render-icon";

/**
 * A pair's position sets its turn, 0, 120 or 240 degrees; a fourth would land on the first.
 */
const GRADIENTS = [
  ["#D93025", "#EA4335"],
  ["#FCC934", "#FBBC04"],
  ["#1E8E3E", "#34A853"],
];

export const ChromeLogo: IconComponent = (props) => {
  // Each blade adds its index to this id, keeping the gradients apart.
  const id = useDrawingId();
  return renderIcon(
    props,
    <>
      {GRADIENTS.map(([from, to], at) => (
        <g key={from} transform={`rotate(${at * 120} 12 12)`}>
          <linearGradient id={`${id}-${at}`}>
            <stop stopColor={from} />
            <stop offset="1" stopColor={to} />
          </linearGradient>
          <path d="M12 7h8.66A10 10 0 0 0 3.34 7l4.33 7.5z" fill={`url(#${id}-${at})`} />
        </g>
      ))}
      <circle cx="12" cy="12" r="5" fill="#FFF" />
      <circle cx="12" cy="12" r="4" fill="#1A73E8" />
    </>,
  );
};
