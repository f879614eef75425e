import { type ReactNode, useId } from "react";
import type { IconComponent, IconProps } from "./icon-component";

interface IconOptions {
  viewBox?: string;
  /** Takes `title` and `titleId` from its caller and leaves them out of the page. */
  takesTitle?: boolean;
}

interface LineOptions extends IconOptions {
  strokeWidth?: number;
  /** Nothing outside this rectangle (x, y, width, height) is drawn. */
  clip?: [number, number, number, number];
}

type DrawingOptions = IconOptions & Pick<LineOptions, "clip">;

const ROOT = { viewBox: "0 0 24 24", fill: "none", xmlns: "http://www.w3.org/2000/svg", role: "img" };

/** An icon of lines in the colour of the text around it. */
export function outlineIcon(
  lines: string | string[],
  { strokeWidth = 2, ...options }: LineOptions = {},
): IconComponent {
  const drawing = [lines]
    .flat()
    .map((line) => (
      <path
        key={line}
        d={line}
        stroke="currentcolor"
        strokeWidth={strokeWidth}
        strokeLinecap="round"
        strokeLinejoin="round"
      />
    ));
  return drawnIcon(drawing, options);
}

/** An icon of surfaces in the colour of the text around it. */
export function filledIcon(surfaces: string | string[], options?: DrawingOptions): IconComponent {
  const drawing = [surfaces]
    .flat()
    .map((surface) => <path key={surface} d={surface} fill="currentcolor" fillRule="evenodd" clipRule="evenodd" />);
  return drawnIcon(drawing, options);
}

export function drawnIcon(drawing: ReactNode, { clip, ...options }: DrawingOptions = {}): IconComponent {
  if (!clip) return (props) => <svg {...rootProps(props, options)}>{drawing}</svg>;
  const [x, y, width, height] = clip;
  return drawnIconWithId(
    (id) => (
      <>
        <g clipPath={`url(#${id}-0)`}>{drawing}</g>
        <defs>
          <clipPath id={`${id}-0`}>
            <rect x={x} y={y} width={width} height={height} fill="white" />
          </clipPath>
        </defs>
      </>
    ),
    options,
  );
}

/** For drawings whose shapes refer to each other: each instance has ids of its own, so that none breaks another. */
export function drawnIconWithId(draw: (id: string) => ReactNode, options: IconOptions = {}): IconComponent {
  return function IconWithId(props) {
    const id = useId().replaceAll(":", "");
    return <svg {...rootProps(props, options)}>{draw(id)}</svg>;
  };
}

function rootProps(props: IconProps, { viewBox = ROOT.viewBox, takesTitle }: IconOptions) {
  if (!takesTitle) return { ...ROOT, viewBox, ...props };
  const { title: _title, titleId: _titleId, ...others } = props;
  return { ...ROOT, viewBox, ...others };
}
