/*
 * Places a tooltip next to an anchor rectangle and keeps it inside a container. The component
 * measures its own box through a resize observer, and every new size renders it again. That size,
 * the anchor and the container go through one pure function, which returns the styles for the box,
 * its arrow and the bridge. The box and the bridge share the same enter and leave handlers, so the
 * caller needs some delay between leave and close for the pointer to cross.
 */
import { clamp } from "es-toolkit";
import { type ReactNode, useCallback, useState } from "react";
import { classNames } from "@/design-system/class-names";
import { sharedResizeObserver } from "@/design-system/floating/shared-resize-observer";
import styles from "./Sankey.module.css";

type Size = Record<"width" | "height", number>;

/** Relative to the container. */
export type Anchor = Record<"left" | "right" | "top" | "bottom", number>;

const GAP = 10;
const ARROW_INSET = 16;

/** Above the anchor where it fits, else on the side with more room; always inside the container. */
function place(anchor: Anchor, { width, height }: Size, container: Size) {
  // With a container 300 high, an anchor from 40 to 52 and a tooltip 80 high, 40 < 90 and 248 >
  // 40, so it goes below, at 52 + 10 = 62.
  const isBelow = anchor.top < height + GAP && container.height - anchor.bottom > anchor.top;
  const center = (anchor.left + anchor.right) / 2;
  // The inner maximum keeps the upper bound from going negative: a tooltip wider than its
  // container starts at 0 and overflows on the right.
  const left = clamp(center - width / 2, 0, Math.max(0, container.width - width));
  const top = clamp(
    isBelow ? anchor.bottom + GAP : anchor.top - GAP - height,
    0,
    Math.max(0, container.height - height),
  );
  // Where clamping pushes the box over the anchor, the bottom can lie above the top, and the
  // bridge gets height 0.
  const [bridgeTop, bridgeBottom] = isBelow ? [anchor.bottom, top] : [top + height, anchor.top];
  const bridgeLeft = Math.min(anchor.left, left);
  return {
    isBelow,
    box: { left, top },
    arrow: { left: clamp(center - left, ARROW_INSET, Math.max(ARROW_INSET, width - ARROW_INSET)) },
    bridge: {
      left: bridgeLeft,
      width: Math.max(anchor.right, left + width) - bridgeLeft,
      top: bridgeTop,
      height: Math.max(0, bridgeBottom - bridgeTop),
    },
  };
}

interface AnchoredTooltipProps {
  container: Size;
  anchor: Anchor;
  /** Also called when the focus enters or leaves. */
  onMouseEnter: () => void;
  onMouseLeave: () => void;
  children: ReactNode;
}

/** A tooltip that the pointer can enter: an invisible bridge covers the gap to its anchor. */
export function AnchoredTooltip({ container, anchor, children, ...handlers }: AnchoredTooltipProps) {
  // Undefined until the first measurement. Until then the box counts as 0 by 0, is transparent and
  // ignores the pointer, so it is not seen in the wrong place.
  const [size, setSize] = useState<Size>();
  // Memoized, because React calls a ref callback again whenever its identity changes, which would
  // start observing anew on every render.
  const ref = useCallback((element: Element | null) => sharedResizeObserver.observe(element, setSize), []);
  const { isBelow, box, arrow, bridge } = place(anchor, size ?? { width: 0, height: 0 }, container);
  return (
    <>
      <div data-testid="sankey-chart-tooltip-bridge" className={styles.bridge} style={bridge} {...handlers} />
      <div
        ref={ref}
        role="tooltip"
        data-testid="sankey-chart-tooltip"
        className={styles.tooltip}
        style={{ ...box, opacity: size ? 1 : 0, pointerEvents: size ? undefined : "none" }}
        onFocus={handlers.onMouseEnter}
        onBlur={handlers.onMouseLeave}
        {...handlers}
      >
        {children}
        <span
          data-testid="sankey-chart-tooltip-arrow"
          className={classNames(styles.arrow, !isBelow && styles["arrow--bottom"])}
          style={arrow}
        />
      </div>
    </>
  );
}
