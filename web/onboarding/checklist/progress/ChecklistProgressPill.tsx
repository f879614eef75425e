/*
 * Draws the pill as a button and leaves its wording and indicator to `getPillView`. The caller
 * supplies the state and the click handler; only the window's width is read here.
 */
import type { Ref } from "react";
import { classNames } from "@/design-system/class-names";
import { useWindowResize } from "@/design-system/measurement/use-window-resize";
import styles from "./ChecklistProgressPill.module.css";
import { getPillView, type PillIndicator } from "./progress-pill-view";

const NARROW_WINDOW = 1024;

interface ChecklistProgressPillProps {
  label: string;
  indicator: PillIndicator;
  /** The checklist is open. */
  isActive?: boolean;
  /**
   * Changes the colours of the content as well as the button's class, so both must follow the same
   * flag.
   */
  isCelebrating?: boolean;
  /** Only its look; a click always counts. */
  isClickable?: boolean;
  /**
   * Goes to the wrapper around the button, not to the button itself.
   */
  confettiOriginRef?: Ref<HTMLDivElement>;
  onClick: () => void;
}

/**
 * Unless told otherwise, the pill looks clickable exactly when the checklist isn't open.
 */
export function ChecklistProgressPill({
  label,
  indicator,
  isActive = false,
  isCelebrating = false,
  isClickable = !isActive,
  confettiOriginRef,
  onClick,
}: ChecklistProgressPillProps) {
  // Decides between the full and the short caption, so it has to be known before the view is
  // built.
  const isMobile = useWindowResize(NARROW_WINDOW);
  const view = getPillView({ label, indicator, isCelebrating, isMobile });
  return (
    <div ref={confettiOriginRef} className={styles["pill-wrapper"]}>
      <button
        type="button"
        data-testid="onboarding-checklist-progress-pill"
        aria-label={view.accessibleName}
        aria-current={isActive ? "page" : undefined}
        className={classNames(
          styles.pill,
          isActive && styles["pill--active"],
          view.isCompleted && styles["pill--completed"],
          isCelebrating && styles["pill--celebrating"],
          isClickable && styles["pill--clickable"],
        )}
        onClick={onClick}
      >
        <span className={styles.pill__indicator} aria-hidden>
          {view.indicator}
        </span>
        {view.caption}
      </button>
    </div>
  );
}
