/*
 * Describes a rule's action in the list, either hiding the website widget or routing to a named
 * team.
 */
import { Icon } from "@/design-system/icon/Icon";
import { Tag } from "@/design-system/tag/Tag";
import { Text } from "@/design-system/text/Text";
import { OverflowTooltipText } from "@/design-system/tooltip/OverflowTooltipText";
import { VisibilityOff } from "@/icons/lib/VisibilityOff";
import { HIDE_WIDGET_GROUP_ID } from "@/services/configuration/auto-access/auto-access.types";
import { groupQuery } from "@/services/configuration/groups/groups.get";
import { groupsQuery } from "@/services/configuration/groups/groups.list";
import { ChatRoutingStrings as strings } from "../chat-routing-strings";
import styles from "./ChatRulesList.module.css";

const IN_TAG = { placement: "top", triggerAs: "span" } as const;

/**
 * A rule without a group is treated as one that hides the widget.
 */
export function ActionCell({ groupId = HIDE_WIDGET_GROUP_ID }: { groupId: number | undefined }) {
  // `enabled: false` keeps each row from requesting its own team; the name is used if it is
  // already cached.
  const { data: team } = groupQuery.useQuery(String(groupId), { enabled: false });
  // Comparing with `false` separates "not in the list" from "list not loaded", where the result is
  // `undefined` and the team isn't called deleted.
  const isDeleted = groupsQuery.useQuery().data?.includes(String(groupId)) === false;
  // Deletion wins over a cached name. With neither, id 7 shows as the fallback prefix followed by
  // 7.
  const teamName = isDeleted ? strings.deletedTeam : (team?.name ?? strings.groupFallbackPrefix + groupId);
  return (
    <div className={styles.cell}>
      {groupId === HIDE_WIDGET_GROUP_ID ? (
        <>
          <Icon source={VisibilityOff} size="small" className={styles.muted} />
          <Text size="sm">{strings.hideWebsiteWidget}</Text>
        </>
      ) : (
        <>
          <Text size="sm" className={styles.muted}>
            {strings.routeToPrefix}
          </Text>
          <Tag className={styles.shrinking}>
            <OverflowTooltipText text={teamName} tooltip={IN_TAG} />
          </Tag>
        </>
      )}
    </div>
  );
}
