import type { ReactNode } from "react";
import styles from "./Sales.module.css";

/** Tiles side by side while the parent is wide enough, and one above the other below that. */
export function ResponsiveTilesGrid({ children }: { children: ReactNode }) {
  return (
    <div className={styles.container}>
      <div className={styles.tiles}>{children}</div>
    </div>
  );
}
