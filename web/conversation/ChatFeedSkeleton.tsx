/*
 * Stands in for a conversation while its messages load, with one short line above three rows of an
 * avatar and two blocks of text.
 */
import { SkeletonAvatar } from "@/design-system/skeleton/SkeletonAvatar";
import { SkeletonText } from "@/design-system/skeleton/SkeletonText";
import { useFirstScreenHold } from "@/routing/first-screen/use-first-screen-hold";
import styles from "./ChatFeedSkeleton.module.css";

/**
 * The strings serve only as React keys, so they must be unique; their number sets the number of
 * rows.
 */
const ROWS = ["first", "second", "third"];

/** The loading skeleton of a conversation. */
export function ChatFeedSkeleton() {
  useFirstScreenHold();
  // The shapes contain no text, so the label is what tells a screen reader that messages are
  // loading.
  return (
    <div className={styles.skeleton} role="status" aria-label="Loading messages" data-testid="chat-feed-skeleton">
      <SkeletonText animated width={150} />
      {ROWS.map((row) => (
        <div key={row} className={styles.row}>
          <SkeletonAvatar animated size={32} />
          <div className={styles.texts}>
            <SkeletonText animated width={90} height={16} />
            <SkeletonText animated width="100%" height={66} />
          </div>
        </div>
      ))}
    </div>
  );
}
