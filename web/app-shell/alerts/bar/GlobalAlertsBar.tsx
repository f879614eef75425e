/*
 * Shows one alert at a time in a bar that opens, turns and collapses. The carousel keeps a list of
 * its own, which still holds the last alerts after `alerts` has become empty, so there is
 * something to show until the collapse ends and `clear` drops it. The measured width picks the
 * mobile layout, and the measured height goes to the stylesheet and to the height reported for the
 * strip.
 */
import { type CSSProperties, type HTMLAttributes, useCallback, useEffect, useState } from "react";
import { classNames } from "@/design-system/class-names";
import { sharedResizeObserver } from "@/design-system/floating/shared-resize-observer";
import type { GlobalAlert } from "../global-alert";
import { ONE_LINE_HEIGHT, useStripHeight } from "../strip-height";
import { GlobalAlertItems } from "./GlobalAlertItems";
import styles from "./GlobalAlertsBar.module.css";
import { GlobalAlertsNavigation } from "./GlobalAlertsNavigation";
import { useAlertCarousel } from "./use-alert-carousel";

const RETURN_TO_FIRST_ALERT_DELAY = 20_000;
/**
 * In milliseconds. Ends the closing if no transition end arrives, for instance because transitions
 * are turned off.
 */
const COLLAPSE_TIMEOUT = 600;
/**
 * In pixels of the bar itself, not of the window. A bar of exactly 690 still counts as mobile.
 */
const MOBILE_WIDTH = 690;

/**
 * Returns a ref to attach and the last measured size, which is undefined before the first
 * measurement. The ref is memoised, because React detaches and attaches a ref function again
 * whenever its identity changes.
 */
function useElementSize(dimension: "width" | "height") {
  const [size, setSize] = useState<number>();
  const ref = useCallback(
    (element: HTMLElement | null) => sharedResizeObserver.observe(element, (rect) => setSize(rect[dimension])),
    [dimension],
  );
  return [ref, size] as const;
}

interface GlobalAlertsBarProps extends HTMLAttributes<HTMLDivElement> {
  /** The most important one first. */
  alerts: GlobalAlert[];
  /** How long another alert than the first stays on show, in milliseconds. */
  returnToFirstAlertDelay?: number;
}

/** Shows one alert at a time. Opens and closes with a change of height. */
export function GlobalAlertsBar({
  alerts,
  returnToFirstAlertDelay = RETURN_TO_FIRST_ALERT_DELAY,
  className,
  style,
  ...barProps
}: GlobalAlertsBarProps) {
  const { navigate, clear, ...carousel } = useAlertCarousel(alerts, returnToFirstAlertDelay);
  const [isNavigationVisible, setIsNavigationVisible] = useState(false);
  const [barRef, width] = useElementSize("width");
  const [activeItemRef, height] = useElementSize("height");
  const isMobile = width !== undefined && width <= MOBILE_WIDTH;
  // An unmeasured height stays undefined, so nothing is added to it. A content of 20 pixels makes
  // a bar of 30, or of 44 on mobile.
  const barHeight = height && height + (isMobile ? 24 : 10);
  const isOpen = alerts.length > 0;
  const isClosing = !isOpen && carousel.alerts.length > 0;

  // The bar is removed under the pointer, which may then never report that it left. Without the
  // reset, the pager could be expanded already when the bar next opens.
  function finishClosing(): void {
    clear();
    setIsNavigationVisible(false);
  }

  // biome-ignore lint/correctness/useExhaustiveDependencies: a closing bar is cleared once.
  useEffect(() => {
    if (!isClosing) return;
    // Either the transition or this timer finishes the closing, whichever is first. The cleanup
    // drops the timer once the closing is over, or when a new alert opens the bar again in the
    // meantime.
    const timer = setTimeout(finishClosing, COLLAPSE_TIMEOUT);
    return () => clearTimeout(timer);
  }, [isClosing]);

  const openHeight = barHeight && Math.max(barHeight, ONE_LINE_HEIGHT);
  // The room is given up as soon as the closing starts, with 0, and not when it ends. Undefined is
  // passed while an open bar isn't measured yet, and when there is nothing to open or close.
  useStripHeight(isOpen ? openHeight : isClosing ? 0 : undefined);

  const active = carousel.alerts[carousel.activeIndex];
  return (
    <div
      className={classNames(styles["global-alerts"], isOpen && styles["global-alerts--open"])}
      inert={!isOpen}
      onTransitionEnd={(event) => {
        // Transitions inside the bar bubble up to here and are ignored, as is the end of an
        // opening.
        if (event.target === event.currentTarget && isClosing) finishClosing();
      }}
    >
      <div className={styles["global-alerts__collapse"]}>
        {carousel.alerts.length > 0 && (
          <div
            {...barProps}
            ref={barRef}
            role="status"
            className={classNames(
              styles["global-alerts-bar"],
              active && styles[`global-alerts-bar--${active.kind}`],
              className,
            )}
            style={{ ...(barHeight && { "--active-content-height": `${barHeight}px` }), ...style } as CSSProperties}
            onPointerEnter={() => setIsNavigationVisible(true)}
            onPointerLeave={() => setIsNavigationVisible(false)}
          >
            <GlobalAlertItems {...carousel} activeItemRef={activeItemRef} isMobile={isMobile} />
            <GlobalAlertsNavigation
              alerts={carousel.alerts}
              activeIndex={carousel.activeIndex}
              isNavigationVisible={isNavigationVisible}
              isMobile={isMobile}
              onNavigateButtonClick={navigate}
            />
          </div>
        )}
      </div>
    </div>
  );
}
