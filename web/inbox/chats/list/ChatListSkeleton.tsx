/*
 * Draws placeholder rows shaped like chat rows, an avatar beside two lines of text, hidden from
 * assistive technology because they carry no information.
 */
import { SkeletonAvatar } from "@/design-system/skeleton/SkeletonAvatar";
import { SkeletonText } from "@/design-system/skeleton/SkeletonText";
import styles from "./ChatList.module.css";

/**
 * Widths of the second line. They double as React keys, so each must be unique.
 */
const ROWS = ["80%", "60%", "90%", "70%", "85%", "55%"];

export function ChatListSkeleton() {
  return (
    <div className={styles.skeleton} aria-hidden>
      {ROWS.map((width) => (
        <div key={width} className={styles["skeleton-row"]}>
          <SkeletonAvatar size={32} animated />
          <div className={styles.lines}>
            <SkeletonText width="40%" height={12} animated />
            <SkeletonText width={width} height={12} animated />
          </div>
        </div>
      ))}
    </div>
  );
}
