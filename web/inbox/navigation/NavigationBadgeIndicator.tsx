import { Badge } from "@/design-system/badge/Badge";
import { classNames } from "@/design-system/class-names";
import { Text } from "@/design-system/text/Text";
import { UpdateBadge } from "@/design-system/update-badge/UpdateBadge";
import { useNavigationBadgesStore } from "@/stores/navigation-badges";
import styles from "./NavigationBadgeIndicator.module.css";

const MOST_SHOWN = 99;

interface NavigationBadgeIndicatorProps {
  badgeId: string;
  /** The badge's navigation entry is the current page. */
  isActive?: boolean;
}

export function NavigationBadgeIndicator({ badgeId, isActive = false }: NavigationBadgeIndicatorProps) {
  const badge = useNavigationBadgesStore((state) => state.badges[badgeId]?.value);
  if (badge?.type === "dot") return <UpdateBadge kind="info" className={styles.dot} />;
  if (badge?.type === "alert") return <Badge size="sm" variant="alert" />;
  if (badge?.type !== "counter" || badge.count < 1) return null;
  if (badge.priority === "high") return <Badge size="sm" count={badge.count} />;
  return <NavigationCount count={badge.count} isActive={isActive} />;
}

/** A count that asks for no attention; nothing for 0. */
export function NavigationCount({ count, isActive }: { count: number; isActive: boolean }) {
  if (count < 1) return null;
  return (
    <Text size="sm" className={classNames(styles.count, isActive && styles["count--active"])}>
      {count > MOST_SHOWN ? `${MOST_SHOWN}+` : count}
    </Text>
  );
}
