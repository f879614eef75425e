/*
 * Lays out its children in a grid whose breakpoint comes from the measured width of the element
 * around it. The breakpoint starts as an estimate and is corrected by a shared resize observer. It
 * reaches the columns through context, and also picks the gutter and margin that are passed to the
 * stylesheet as custom properties. The last measured breakpoint is shared by all grids, so the
 * next one to mount starts from it.
 */
import { type ComponentPropsWithRef, createContext, useLayoutEffect, useRef, useState } from "react";
import { estimateSectionSize } from "../app-frame/section-widths";
import { classNames } from "../class-names";
import { sharedResizeObserver } from "../floating/shared-resize-observer";
import styles from "./Grid.module.css";
import { type GridBreakpoint, getBreakpoint, type PerBreakpoint, resolveAt } from "./grid-breakpoints";

/**
 * A column outside a grid gets `sm`.
 */
export const GridBreakpointContext = createContext<GridBreakpoint>("sm");

type Length = number | string;

/** A grid mostly takes the place of another one, such as its skeleton, or fills its section from the start. */
let lastBreakpoint: GridBreakpoint | undefined;
const estimateBreakpoint = () => lastBreakpoint ?? getBreakpoint(estimateSectionSize(true).width);

/**
 * `ref` and `style` are left out because the grid sets both itself.
 */
interface GridProps extends Omit<ComponentPropsWithRef<"div">, "ref" | "style"> {
  align?: "start" | "center" | "end";
  justify?: "start" | "center" | "end" | "space-between" | "space-around";
  gutter?: PerBreakpoint<Length>;
  margin?: PerBreakpoint<Length>;
  fullHeight?: boolean;
}

function toLength(values: PerBreakpoint<Length> | undefined, at: GridBreakpoint, fallback: string): string {
  const value = resolveAt(values, at);
  // With no value at this breakpoint or a smaller one, the name is built from both parts, such as
  // `var(--grid-gutter-md)`. A value of 0 is kept and becomes `0px`.
  if (value === undefined) return `var(--grid-${fallback}-${at})`;
  return typeof value === "number" ? `${value}px` : value;
}

/** A twelve-column grid that responds to its container's width rather than the window's. */
export function Grid({
  align,
  justify,
  gutter,
  margin,
  fullHeight = false,
  className,
  children,
  ...others
}: GridProps) {
  const ref = useRef<HTMLDivElement>(null);
  const [breakpoint, setBreakpoint] = useState(estimateBreakpoint);
  // The parent is observed rather than the grid, since its width is the space the grid is given.
  // What `observe` returns serves as the effect's cleanup.
  useLayoutEffect(
    () =>
      sharedResizeObserver.observe(ref.current?.parentElement, ({ width }) => {
        // An element that isn't displayed measures 0. Taking that as a width would switch this
        // grid, and the next one to mount, to `sm`.
        if (width === 0) return;
        lastBreakpoint = getBreakpoint(width);
        setBreakpoint(lastBreakpoint);
      }),
    [],
  );
  return (
    <GridBreakpointContext value={breakpoint}>
      <div
        {...others}
        ref={ref}
        className={classNames(
          styles.grid,
          align && styles[`align-${align}`],
          justify && styles[`justify-${justify}`],
          fullHeight && styles["full-height"],
          className,
        )}
        style={{
          "--grid-gutter": toLength(gutter, breakpoint, "gutter"),
          "--grid-margin": toLength(margin, breakpoint, "margin"),
        }}
      >
        {children}
      </div>
    </GridBreakpointContext>
  );
}
