/*
 * Shows three animated bars in a real `FeedCard` with its hover turned off, so the placeholder
 * shares the frame and layout of a loaded card and is announced as "Loading".
 */
import type { ReactNode } from "react";
import { SkeletonText } from "@/design-system/skeleton/SkeletonText";
import { FeedCard } from "./FeedCard";
import styles from "./FeedCard.module.css";

export function FeedCardSkeleton({ avatar }: { avatar?: ReactNode }) {
  return (
    <FeedCard avatar={avatar} disableHover>
      <div className={styles.layout} role="status" aria-label="Loading">
        <SkeletonText animated width="60%" height={20} />
        <SkeletonText animated width="85%" height={20} />
        <SkeletonText animated width="40%" height={16} />
      </div>
    </FeedCard>
  );
}
