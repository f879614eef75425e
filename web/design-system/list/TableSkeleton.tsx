/*
 * Draws a placeholder table of a header and body rows, announced as a single "Loading" status. It
 * keeps no state and looks the same on each render.
 */
import { range } from "es-toolkit";
import { classNames } from "../class-names";
import { SkeletonAvatar } from "../skeleton/SkeletonAvatar";
import { SkeletonText } from "../skeleton/SkeletonText";
import styles from "./TableSkeleton.module.css";

interface TableSkeletonProps {
  rows?: number;
  columns?: number;
  /** That of the table to come, so that the rows don't jump. */
  size?: "medium" | "large";
  /**
   * Puts an avatar before the text of the first column only, 32 pixels wide for large tables and
   * 24 for medium ones.
   */
  withAvatar?: boolean;
}

/** Uneven, as real texts are. */
const WIDTHS = ["62%", "44%", "74%", "52%", "38%"];

/**
 * Bar widths come from position, not chance: index (row + column * 2) % 5 gives row 0 the widths
 * 62%, 74% and 38%, and row 1 starts at 44%.
 */
export function TableSkeleton({ rows = 6, columns = 3, size = "medium", withAvatar = false }: TableSkeletonProps) {
  return (
    <div role="status" aria-label="Loading" className={classNames(styles.table, size === "large" && styles.large)}>
      <div className={classNames(styles.row, styles.header)}>
        {range(columns).map((column) => (
          <div key={column} className={styles.cell}>
            <SkeletonText animated width={56} height={8} />
          </div>
        ))}
      </div>
      {range(rows).map((row) => (
        <div key={row} className={styles.row}>
          {range(columns).map((column) => (
            <div key={column} className={styles.cell}>
              {withAvatar && column === 0 && <SkeletonAvatar animated size={size === "large" ? 32 : 24} />}
              <SkeletonText animated width={WIDTHS[(row + column * 2) % WIDTHS.length]} height={12} />
            </div>
          ))}
        </div>
      ))}
    </div>
  );
}
