/*
 * Wraps content in a panel for the left or the right of the frame. Both share one base class, to
 * which the right one adds its modifiers.
 */
import type { ReactNode } from "react";
import { classNames } from "@/design-system/class-names";
import styles from "./native-creator.module.css";

export function LeftPanel({ children }: { children: ReactNode }) {
  return (
    <div data-creator-panel="left" className={styles.panel}>
      {children}
    </div>
  );
}

interface RightPanelProps {
  /** It slides in. */
  animated?: boolean;
  children: ReactNode;
}

/**
 * The animation is off unless asked for, as `InspectorPanel` does.
 */
export function RightPanel({ animated = false, children }: RightPanelProps) {
  return (
    <div
      data-creator-panel="right"
      className={classNames(styles.panel, styles["panel--right"], animated && styles["panel--animated"])}
    >
      {children}
    </div>
  );
}
