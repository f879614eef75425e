import type { ReactElement, ReactNode } from "react";
import type { IconProps } from "./icon-component";

/** `box` is the box that the artwork was drawn in; it fills the flag. */
export function renderFlag(
  { title, titleId, ...others }: IconProps,
  artwork: ReactNode,
  box = "0 0 640 480",
): ReactElement {
  return (
    <svg
      xmlns="http://www.w3.org/2000/svg"
      viewBox="0 0 640 480"
      aria-hidden="true"
      aria-labelledby={titleId}
      {...others}
    >
      {title ? <title id={titleId}>{title}</title> : null}
      <svg viewBox={box} width="640" height="480" preserveAspectRatio="none" aria-hidden="true">
        {artwork}
      </svg>
    </svg>
  );
}
