/*
 * Fills a ring-shaped speech bubble with a half-moon smile inside, both in one purple. The inner
 * circle of radius 7.2 is a hole.
 */
import { renderIcon } from "../render-icon";
import type { IconComponent } from "../icon-component";

export const MirroweColored: IconComponent = (props) =>
  renderIcon(
    props,
    <>
      <path
        d="M12 2a10 10 0 1 1-4.4 19l-4.1 1a1.1 1.1 0 0 1-1.3-1.4L3.3 17A10 10 0 0 1 12 2zM12 4.8a7.2 7.2 0 1 0 0 14.4 7.2 7.2 0 0 0 0-14.4z"
        fill="#7C45D5"
        fillRule="evenodd"
      />
      <path d="M8.5 12.4h7a1 1 0 0 1 1 1.2 4.6 4.6 0 0 1-9 0 1 1 0 0 1 1-1.2z" fill="#7C45D5" />
    </>,
  );
