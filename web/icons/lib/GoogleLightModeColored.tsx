/*
 * Draws a four-colour, ring-shaped G from separate filled paths with fixed hex colours instead of
 * currentcolor. Neighbouring pieces share edge points, such as 6.4 10.1 between the yellow and red
 * parts, so moving one alone opens a gap.
 */
import { renderIcon } from "../render-icon";
import type { IconComponent } from "../icon-component";

export const GoogleLightModeColored: IconComponent = (props) =>
  renderIcon(
    props,
    <>
      <path
        d="M21.6 12.23c0-.71-.06-1.39-.18-2.05H12v3.87h5.38a4.6 4.6 0 0 1-2 3.02v2.51h3.24c1.89-1.74 2.98-4.3 2.98-7.35z"
        fill="#4285F4"
        fillRule="evenodd"
      />
      <path
        d="M12 22c2.7 0 4.96-.9 6.62-2.42l-3.24-2.51c-.9.6-2.04.95-3.38.95-2.6 0-4.81-1.76-5.6-4.12H3.07v2.59A10 10 0 0 0 12 22z"
        fill="#34A853"
        fillRule="evenodd"
      />
      <path d="M6.4 13.9a6 6 0 0 1 0-3.8V7.51H3.07a10 10 0 0 0 0 8.98z" fill="#FBBC05" fillRule="evenodd" />
      <path
        d="M12 5.98c1.47 0 2.79.5 3.82 1.5l2.87-2.87A9.6 9.6 0 0 0 12 2a10 10 0 0 0-8.93 5.51L6.4 10.1C7.19 7.74 9.4 5.98 12 5.98z"
        fill="#EA4335"
        fillRule="evenodd"
      />
    </>,
  );
