/*
 * Holds the place of a chat's title and actions with a text bar of 200 by 24 and a square of 36,
 * both animated.
 */
import { SkeletonAvatar } from "@/design-system/skeleton/SkeletonAvatar";
import { SkeletonText } from "@/design-system/skeleton/SkeletonText";
import { SkeletonWrapper } from "@/design-system/skeleton/SkeletonWrapper";
import styles from "./ChatHeader.module.css";

export function ChatHeaderSkeleton() {
  return (
    <SkeletonWrapper animated className={styles.skeleton} data-testid="chat-header-skeleton">
      <SkeletonText width={200} height={24} />
      <SkeletonAvatar size={36} square />
    </SkeletonWrapper>
  );
}
