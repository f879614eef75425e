import type { ReactNode } from "react";
import styles from "./cells.module.css";

export const EmptyCell = () => <span className={styles.secondary}>-</span>;

/** One line of text, after an optional icon or avatar. */
export function TextCell({ before, children }: { before?: ReactNode; children: ReactNode }) {
  if (!children && children !== 0) return <EmptyCell />;
  return (
    <div className={styles.cell}>
      {before}
      <span className={styles.text}>{children}</span>
    </div>
  );
}
