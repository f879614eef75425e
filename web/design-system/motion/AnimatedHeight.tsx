import { type ReactNode, useCallback, useState } from "react";
import { sharedResizeObserver } from "../floating/shared-resize-observer";
import styles from "./AnimatedHeight.module.css";

/** Follows the height of its content smoothly. Keep it mounted around content that is swapped, such as steps. */
export function AnimatedHeight({ children }: { children: ReactNode }) {
  const [height, setHeight] = useState<number>();
  const observe = useCallback(
    (element: HTMLDivElement | null) =>
      sharedResizeObserver.observe(element, (content) => setHeight(content.height || undefined)),
    [],
  );
  return (
    <div className={styles["animated-height"]} style={{ height }}>
      <div ref={observe}>{children}</div>
    </div>
  );
}
