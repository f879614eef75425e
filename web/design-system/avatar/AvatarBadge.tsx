/*
 * Draws the small icon in an avatar's corner, with a tooltip if it has a label.
 */
import { cssVar } from "@/foundation/react/css-var";
import type { IconComponent } from "@/icons/icon-component";
import type { DesignToken } from "../tokens/design-tokens";
import { Tooltip } from "../tooltip/Tooltip";
import styles from "./Avatar.module.css";

export interface AvatarBadgeProps {
  badgeIcon: IconComponent;
  badgeColor?: DesignToken;
  badgeIconColor?: DesignToken;
  /**
   * Serves as both the tooltip and the icon's accessible name; without it the icon is hidden from
   * screen readers.
   */
  badgeLabel?: string;
}

export function AvatarBadge({ badgeIcon: BadgeIcon, badgeColor, badgeIconColor, badgeLabel }: AvatarBadgeProps) {
  // A colour that isn't given leaves its property out, so nothing inline overrides the stylesheet.
  const colors = {
    ...(badgeColor && { "--avatar-badge-bg-color": cssVar(badgeColor) }),
    ...(badgeIconColor && { "--avatar-badge-icon-color": cssVar(badgeIconColor) }),
  };
  const badge = (
    <span className={styles.avatar__badge} style={colors}>
      <BadgeIcon {...(badgeLabel ? { "aria-label": badgeLabel } : { "aria-hidden": true })} />
    </span>
  );
  // Both branches put the badge in an element of the same class, so a label doesn't change its
  // position.
  if (!badgeLabel) return <span className={styles["avatar__badge-place"]}>{badge}</span>;
  return (
    <Tooltip triggerAs="span" triggerClassName={styles["avatar__badge-place"]} triggerRenderer={badge} placement="top">
      {badgeLabel}
    </Tooltip>
  );
}
