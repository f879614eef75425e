import { SkeletonText } from "@/design-system/skeleton/SkeletonText";
import styles from "./summary.module.css";

const LINES = (
  <>
    <SkeletonText />
    <SkeletonText />
  </>
);

/** As tall as the summary that replaces it, also where that wraps. */
export function OpportunitySummarySkeleton() {
  return (
    <div aria-hidden className={styles.summary}>
      <div className={styles.card}>
        <div className={styles.placeholder}>{LINES}</div>
      </div>
      <div className={styles.placeholder}>{LINES}</div>
      <SkeletonText height={32} width={284} />
    </div>
  );
}
