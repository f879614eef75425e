/*
 * Renders all the alerts of the bar at once and moves them by transform when another one becomes
 * active. The active alert rests in place, while the others sit on the side where they rank and
 * can be neither focused nor read out. When an alert leaves vertically, the end of its own
 * transition is reported to the parent.
 */
import type { CSSProperties, RefCallback } from "react";
import { classNames } from "@/design-system/class-names";
import { GlobalAlertContent } from "../GlobalAlertContent";
import type { GlobalAlert } from "../global-alert";
import styles from "./GlobalAlertsBar.module.css";

interface GlobalAlertItemsProps {
  alerts: GlobalAlert[];
  activeId?: string;
  activeIndex: number;
  previousActiveId?: string;
  leavingAxis: "horizontal" | "vertical";
  /**
   * Called for a vertical leave only; a horizontal one ends without a report.
   */
  onLeaveEnd: () => void;
  /** Measures the alert on show. */
  activeItemRef: RefCallback<HTMLElement>;
  isMobile: boolean;
}

export function GlobalAlertItems(props: GlobalAlertItemsProps) {
  const { alerts, activeId, activeIndex, previousActiveId, leavingAxis, onLeaveEnd, activeItemRef, isMobile } = props;
  const isVertical = leavingAxis === "vertical";
  return (
    <div className={styles["global-alerts-bar__items"]}>
      {alerts.map((alert, index) => {
        const isActive = alert.id === activeId;
        // The previous alert may have become active again, and then it must not be treated as
        // leaving.
        const isLeaving = alert.id === previousActiveId && !isActive;
        // Gives -1 before the active alert, 0 for itself and 1 after it. With `activeIndex` 1, the
        // alerts 0, 1 and 2 are moved by -20px, 0px and 20px; if alert 2 is leaving vertically, it
        // goes to 50% of its height instead.
        const direction = Math.sign(index - activeIndex);
        const transform =
          isLeaving && isVertical ? `translateY(${direction * 50}%)` : `translateX(${direction * 20}px)`;
        // The inline transform of an entering alert is already the one at rest, so its offset goes
        // to the stylesheet as a custom property.
        const isEntering = isActive && isVertical;
        return (
          <div
            key={alert.id}
            id={alert.id}
            ref={isActive ? activeItemRef : undefined}
            className={classNames(
              styles["global-alerts-bar__item"],
              isActive && styles["global-alerts-bar__item--active"],
              isEntering && styles["global-alerts-bar__item--entering"],
              isMobile && styles["global-alerts-bar__item--mobile"],
              alert.className,
            )}
            style={{ transform, ...(isEntering && { "--entering-offset": "-50%" }) } as CSSProperties}
            aria-hidden={!isActive}
            inert={!isActive}
            onTransitionEnd={(event) => {
              // Transition events bubble, so one from a button inside, or one for another
              // property, must not end the leave early.
              const isOwn = event.target === event.currentTarget && event.propertyName === "transform";
              if (isOwn && isLeaving && isVertical) onLeaveEnd();
            }}
          >
            <GlobalAlertContent {...alert} />
          </div>
        );
      })}
    </div>
  );
}
