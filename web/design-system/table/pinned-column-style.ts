import type { CSSProperties } from "react";
import type { ColumnLayout } from "./column-layout";

/** Keeps a pinned column's cells in place. The last one casts a shadow on what scrolls under it. */
export function getPinnedColumnStyle<Item>(
  { isPinned, isLastPinned, left }: ColumnLayout<Item>,
  isScrolledHorizontally = false,
): CSSProperties | undefined {
  if (!isPinned) return undefined;
  return {
    position: "sticky",
    zIndex: 2,
    left,
    ...(isLastPinned && isScrolledHorizontally && { boxShadow: "var(--shadow-fixed-left)" }),
  };
}
