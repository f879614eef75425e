import { type ReactElement, type ReactNode, useId } from "react";
import type { IconProps } from "./icon-component";

interface IconOptions {
  viewBox?: string;
  /** Takes `title` and `titleId` from its caller and leaves them out of the page. */
  takesTitle?: boolean;
  clip?: Clip;
}

interface Clip {
  id: string;
  /** The x, y, width and height of what can be seen of the drawing. */
  area: [number, number, number, number];
}

/** Strokes in the current text colour. */
export function renderOutline(
  props: IconProps,
  lines: string,
  { strokeWidth = 2, ...options }: IconOptions & { strokeWidth?: number } = {},
): ReactElement {
  return renderIcon(
    props,
    <path d={lines} stroke="currentcolor" strokeWidth={strokeWidth} strokeLinecap="round" strokeLinejoin="round" />,
    options,
  );
}

/** Fills in the current text colour; overlapping shapes cut a hole. */
export function renderFilled(props: IconProps, surfaces: string, options?: IconOptions): ReactElement {
  return renderIcon(props, <path d={surfaces} fill="currentcolor" fillRule="evenodd" clipRule="evenodd" />, options);
}

export function renderIcon(
  props: IconProps,
  drawing: ReactNode,
  { viewBox = "0 0 24 24", takesTitle = false, clip }: IconOptions = {},
): ReactElement {
  return (
    // biome-ignore lint/a11y/noSvgWithoutTitle: whoever shows the icon labels or hides it
    <svg
      viewBox={viewBox}
      fill="none"
      xmlns="http://www.w3.org/2000/svg"
      role="img"
      {...(takesTitle ? withoutTitle(props) : props)}
    >
      {clip ? clipDrawing(drawing, clip) : drawing}
    </svg>
  );
}

/** A unique prefix for the ids inside one icon instance, so that instances don't collide. */
export function useDrawingId(): string {
  return useId().replaceAll(":", "");
}

function withoutTitle({ title: _title, titleId: _titleId, ...others }: IconProps): IconProps {
  return others;
}

function clipDrawing(drawing: ReactNode, { id, area: [x, y, width, height] }: Clip) {
  return (
    <>
      <g clipPath={`url(#${id}-0)`}>{drawing}</g>
      <defs>
        <clipPath id={`${id}-0`}>
          <rect x={x} y={y} width={width} height={height} fill="white" />
        </clipPath>
      </defs>
    </>
  );
}
