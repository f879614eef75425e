/*
 * Turns layout props into the inline style of a div. The order of the spreads sets who wins:
 * `style` can replace the width, but not the display, direction or alignment that follow it.
 */
import type { ComponentPropsWithRef, CSSProperties } from "react";

interface FlexProps extends ComponentPropsWithRef<"div"> {
  direction?: CSSProperties["flexDirection"];
  justifyContent?: CSSProperties["justifyContent"];
  alignItems?: CSSProperties["alignItems"];
  /**
   * Left out when falsy, in which case a gap in `style` stays in force.
   */
  gap?: CSSProperties["gap"];
  columnGap?: CSSProperties["columnGap"];
  rowGap?: CSSProperties["rowGap"];
  fullWidth?: boolean;
}

export function Flex({
  direction = "row",
  justifyContent = "flex-start",
  alignItems = "center",
  gap,
  columnGap,
  rowGap,
  fullWidth = false,
  style,
  ...others
}: FlexProps) {
  return (
    <div
      {...others}
      style={{
        width: fullWidth ? "100%" : "auto",
        ...style,
        display: "flex",
        flexDirection: direction,
        justifyContent,
        alignItems,
        ...(gap && { gap }),
        ...(columnGap && { columnGap }),
        ...(rowGap && { rowGap }),
      }}
    />
  );
}
