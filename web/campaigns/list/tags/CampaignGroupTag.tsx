/*
 * Shows the group that a campaign belongs to, as an avatar with a name that may be cut off.
 */
import { Avatar } from "@/design-system/avatar/Avatar";
import { OverflowTooltipText } from "@/design-system/tooltip/OverflowTooltipText";
import { groupQuery } from "@/services/configuration/groups/groups.get";
import styles from "./tags.module.css";

export function CampaignGroupTag({ groupId, hideHeader = false }: { groupId: string; hideHeader?: boolean }) {
  // The query is disabled, so the tag only reads group data that is already loaded, and renders
  // nothing without a name.
  const name = groupQuery.useQuery(groupId, { enabled: false }).data?.name;
  if (!name) return null;
  return (
    <div className={styles.line}>
      {!hideHeader && <span className={styles.label}>Created in</span>}
      <Avatar type="text" text={name} shape="rounded-square" size="2xs" aria-hidden />
      <OverflowTooltipText text={name} />
    </div>
  );
}
