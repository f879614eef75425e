/*
 * Builds a four-colour mark from a single shape, painted once per colour and turned a further
 * quarter each time.
 */
import { renderIcon } from "../render-icon";
import type { IconComponent } from "../icon-component";

/**
 * Shared by the four arms, so an edit here changes them together.
 */
const PART = "M4.1 7.1a2.1 2.1 0 0 0 0 4.2h5.2a2.1 2.1 0 0 0 0-4.2zM11.4 6.1V4.1a2.1 2.1 0 1 0-2.1 2z";

/**
 * The turns pivot on (12,12): under rotate(90) the point (4.1,7.1) lands on (16.9,4.1).
 */
export const SlackColored: IconComponent = (props) =>
  renderIcon(
    props,
    <>
      <path d={PART} fill="#36C5F0" />
      <path d={PART} fill="#2EB67D" transform="rotate(90 12 12)" />
      <path d={PART} fill="#ECB22E" transform="rotate(180 12 12)" />
      <path d={PART} fill="#E01E5A" transform="rotate(270 12 12)" />
    </>,
  );
