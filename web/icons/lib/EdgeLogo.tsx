/*
 * Draws one swirl filled by a gradient that runs from top to bottom of the shape's own box, since
 * no gradientUnits is set.
 */
import type { IconComponent } from "../icon-component";
import { renderIcon, useDrawingId } from "../render-icon";

export const EdgeLogo: IconComponent = (props) => {
  // Built once so the gradient and the fill cannot drift apart.
  const id = `${useDrawingId()}-0`;
  return renderIcon(
    props,
    <>
      <linearGradient id={id} x2="0" y2="1">
        <stop stopColor="#35C1B1" />
        <stop offset="1" stopColor="#0C59A4" />
      </linearGradient>
      <path d="M12 2C6.5 2 2 6.5 2 12a10 10 0 0 0 18.4 5.4c-4.4 2.1-10.6.2-10.6-4.9a2.4 2.4 0 0 1 4.7-.6c.2 1.3-.9 1.7-.6 2.3C14.6 15.7 22 16.4 22 10.6 22 5.9 17.7 2 12 2z" fill={`url(#${id})`} fillRule="evenodd" />
    </>,
  );
};
