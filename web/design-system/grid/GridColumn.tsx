/*
 * Sizes one column of a grid. It measures nothing itself: the breakpoint comes from the
 * surrounding grid's context, decides which span holds, and the result goes to the stylesheet as
 * classes and custom properties.
 */
import { type ReactNode, useContext } from "react";
import { classNames } from "../class-names";
import { GridBreakpointContext } from "./Grid";
import styles from "./Grid.module.css";
import { resolveAt } from "./grid-breakpoints";

/** A number of the twelve columns; "auto" is as wide as the content. */
type Span = number | "auto";

interface GridColumnProps {
  sm?: Span;
  md?: Span;
  lg?: Span;
  xlg?: Span;
  max?: Span;
  width?: string;
  minWidth?: string;
  maxWidth?: string;
  fullHeight?: boolean;
  className?: string;
  children?: ReactNode;
}

export function GridColumn({
  sm,
  md,
  lg,
  xlg,
  max,
  width,
  minWidth,
  maxWidth,
  fullHeight = false,
  className,
  children,
}: GridColumnProps) {
  const breakpoint = useContext(GridBreakpointContext);
  // The props `xlg` and `max` belong to the breakpoints `xl` and `2xl`. A span of 0 counts as not
  // given, so that of the next smaller breakpoint holds.
  const spans = {
    sm: sm || undefined,
    md: md || undefined,
    lg: lg || undefined,
    xl: xlg || undefined,
    "2xl": max || undefined,
  };
  // With `sm={12} lg={8}` the column spans 12 at `md` and 8 at `xl`. With `lg={8}` alone, it falls
  // back to the full 12 at `sm` and `md`.
  const span = resolveAt<Span>(spans, breakpoint) ?? 12;
  return (
    <div
      className={classNames(
        styles.column,
        span === "auto" && styles["column--auto"],
        width && styles["column-fixed-width"],
        minWidth && styles["column-min-width"],
        maxWidth && styles["column-max-width"],
        fullHeight && styles["full-height"],
        className,
      )}
      style={{
        "--column-span": span === "auto" ? undefined : span,
        "--column-width": width,
        "--column-min-width": minWidth,
        "--column-max-width": maxWidth,
      }}
    >
      {children}
    </div>
  );
}
