/*
 * Renders a white paper plane on a blue disc. The component takes one drawing id, defines a
 * vertical gradient under a name built from it, and fills the disc by referring to that name.
 */
import { renderIcon, useDrawingId } from "../render-icon";
import type { IconComponent } from "../icon-component";

export const TelegramColored: IconComponent = (props) => {
  // SVG ids are looked up across the whole page, so the gradient name must differ between
  // drawings. The definition and the url reference have to keep the same "-0" suffix, or the disc
  // loses its gradient.
  const id = useDrawingId();
  // SVG paints in document order, so the plane has to follow the circle or it would be covered.
  return renderIcon(
    props,
    <>
      <defs>
        <linearGradient id={`${id}-0`} x1="12" y1="2" x2="12" y2="22" gradientUnits="userSpaceOnUse">
          <stop stopColor="#2AABEE" />
          <stop offset="1" stopColor="#229ED9" />
        </linearGradient>
      </defs>
      <circle cx="12" cy="12" r="10" fill={`url(#${id}-0)`} />
      <path
        d="M16.088 8.02c.083-.002 .268 .019 .388 .117a.422 .422 0 0 1 .143 .271c.013 .077 .03 .255 .017 .393c-.15 1.582-.802 5.418-1.133 7.189c-.14 .75-.416 1.001-.683 1.025c-.58 .054-1.021-.383-1.583-.752c-.88-.578-1.378-.937-2.232-1.5c-.988-.65-.347-1.008 .215-1.592c.147-.153 2.706-2.481 2.756-2.692c.006-.027 .012-.125-.047-.177s-.145-.034-.208-.02c-.088 .02-1.494 .95-4.218 2.788c-.4 .275-.761 .408-1.085 .4c-.357-.007-1.043-.201-1.554-.367c-.627-.204-1.124-.312-1.081-.658c.022-.18 .271-.364 .744-.553c2.915-1.27 4.858-2.107 5.832-2.512c2.777-1.155 3.354-1.356 3.73-1.363z"
        fill="white"
        fillRule="evenodd"
      />
    </>,
  );
};
