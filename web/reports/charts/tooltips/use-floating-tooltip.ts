/*
 * Holds the anchor of a tooltip and closes it after a delay. Leaving the chart element or the
 * tooltip starts the timer, and entering the tooltip or opening it elsewhere stops it. Chart code
 * calls the open and close functions, while `floatingTooltipProps` goes to the tooltip.
 */
import type { VirtualElement } from "@floating-ui/react";
import { useCallback, useEffect, useRef, useState } from "react";
import { useLatest } from "@/foundation/react/use-latest";

/** The state of a tooltip that stays open while the pointer moves from a chart element into it. */
export function useFloatingTooltip({ closeDelay = 100, onClose }: { closeDelay?: number; onClose?: () => void } = {}) {
  const [anchor, setAnchor] = useState<VirtualElement | null>(null);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  // Lets the timer call the newest `onClose` without giving `closeTooltip` a new identity whenever
  // the callback changes.
  const latestOnClose = useLatest(onClose);

  const cancelClose = useCallback(() => clearTimeout(timer.current), []);
  // `cancelClose` is the cleanup here, so no timer fires after unmounting.
  useEffect(() => cancelClose, [cancelClose]);

  const openTooltip = useCallback(
    (newAnchor: VirtualElement) => {
      cancelClose();
      setAnchor(newAnchor);
    },
    [cancelClose],
  );
  // A repeated call restarts the delay, so at most one timer is pending.
  const closeTooltip = useCallback(() => {
    cancelClose();
    timer.current = setTimeout(() => {
      setAnchor(null);
      latestOnClose.current?.();
    }, closeDelay);
  }, [cancelClose, closeDelay, latestOnClose]);

  const floatingTooltipProps = { anchor, onMouseEnter: cancelClose, onMouseLeave: closeTooltip };
  return { openTooltip, closeTooltip, cancelClose, floatingTooltipProps };
}
