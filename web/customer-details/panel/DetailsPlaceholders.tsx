/*
 * Stands in for details that are loading, absent or failed, with roles that tell a screen reader
 * about the loading and failed states.
 */
import { Button } from "@/design-system/button/Button";
import { EmptyState } from "@/design-system/empty-state/EmptyState";
import { Icon } from "@/design-system/icon/Icon";
import { SkeletonText } from "@/design-system/skeleton/SkeletonText";
import { AccountCircle } from "@/icons/lib/AccountCircle";
import styles from "./DetailsPlaceholders.module.css";

export function DetailsSkeleton() {
  // The widths double as React keys, so they have to differ from one another.
  return (
    <div className={styles.skeleton} role="status" aria-label="Loading details">
      {["55%", "80%", "65%", "70%"].map((width) => (
        <SkeletonText key={width} width={width} animated />
      ))}
    </div>
  );
}

/** For a panel that has no customer to show. */
export function EmptyDetails() {
  return <EmptyState centered icon={<Icon source={AccountCircle} />} title="No customer details" />;
}

/** In place of something in the column that failed to load. */
export function DetailsError({ message, onRetry }: { message: string; onRetry: () => void }) {
  // The alert role has the message read out when it appears. What a retry does is up to the
  // caller, such as rendering again or reloading the page.
  return (
    <div className={styles.error} role="alert">
      {message}
      <Button kind="secondary" size="xs" onClick={onRetry}>
        Try again
      </Button>
    </div>
  );
}
