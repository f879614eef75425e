/*
 * Draws the top part of the details panel, in one variant for people and one for bots. Both
 * combine the record they are given with a live routing status, which colours the avatar, and
 * share the name renderer and the chat limit row. The variant for people additionally reads the
 * agent's configuration, for the last logout and the chat limit, and links to the edit page.
 */
import { useLocation, useNavigate } from "react-router";
import { Avatar } from "@/design-system/avatar/Avatar";
import { InlineCopyButton } from "@/design-system/copy-button/InlineCopyButton";
import { Tag } from "@/design-system/tag/Tag";
import { Text } from "@/design-system/text/Text";
import { OverflowTooltipText } from "@/design-system/tooltip/OverflowTooltipText";
import { countOf } from "@/foundation/format/numbers";
import { useSyncedQueryData } from "@/foundation/query/hooks";
import { useNow } from "@/foundation/react/use-now";
import { Chats } from "@/icons/lib/Chats";
import { EmailLetter } from "@/icons/lib/EmailLetter";
import { ProfileCardButton, ProfileCardHeader, ProfileCardRow } from "@/people/profile-card/ProfileCardKit";
import { getRoleBadgeKind, getRoleLabel } from "@/people/role-labels";
import { useTeamManagementPaths } from "@/routing/team/use-team-management-paths";
import type { Account } from "@/services/accounts/accounts.types";
import { getShownRole } from "@/services/accounts/products/roles-by-product";
import { useCurrentAgentAccountId } from "@/services/accounts/use-current-agent";
import { getLastSeenLabel } from "@/services/agent-chat/customers/customer-state";
import { toAvatarStatus } from "@/services/agent-chat/routing-status/routing-status-display";
import { agentQuery } from "@/services/configuration/agents/agents.get";
import { agentsKeys } from "@/services/configuration/agents/agents.keys";
import type { BotAgent } from "@/services/configuration/configuration.types";
import {
  getAccountAvatar,
  getAgentId,
  getAvatarProps,
  getBotStatus,
  getDisplayName,
} from "../../roles/teammate-identity";
import { useAgentRoutingStatus } from "../../roles/use-teammate-records";
import styles from "./Panel.module.css";

/**
 * Shared by both headers, so that long names are handled alike, with the full text in a tooltip.
 */
const renderName = (name: string) => <OverflowTooltipText text={name} tooltip={{ placement: "top" }} />;

/**
 * Just undefined hides the row, which covers an agent whose data isn't there. A limit of 0 still
 * shows.
 */
function ChatLimitRow({ limit }: { limit: number | undefined }) {
  if (limit === undefined) return null;
  return <ProfileCardRow icon={Chats}>{`${countOf(limit, "concurrent chat")} limit`}</ProfileCardRow>;
}

export function TeammateProfileHeader({ account }: { account: Account }) {
  const paths = useTeamManagementPaths();
  // Handed on to the edit page below, so the filters and the search kept in the URL survive the
  // navigation.
  const { search } = useLocation();
  const navigate = useNavigate();
  const isMe = useCurrentAgentAccountId() === account.account_id;
  // The chat side knows a person by agent id, not account id. Status and agent data are looked up
  // by this one, while the edit link and the "(You)" check use account_id.
  const agentId = getAgentId(account);
  const status = useAgentRoutingStatus(agentId);
  // May be undefined, hence the optional access to last_logout and max_chats_count below.
  const agent = useSyncedQueryData(agentsKeys.get, () => agentQuery.read(agentId));
  // Depends on the routing status as well as on the last logout. A truthy label is shown as "Last
  // seen: …"; otherwise the line reads "Offline".
  const lastSeen = useNow(() => getLastSeenLabel(status, agent?.last_logout) ?? "");
  // Without a role to show, the tag is left out and the name stands alone.
  const role = getShownRole(account);
  return (
    <div className={styles.header}>
      <ProfileCardHeader
        avatar={<Avatar {...getAccountAvatar(account)} size="sm" status={toAvatarStatus(status)} />}
        name={renderName(getDisplayName(account))}
        adornment={
          <>
            {isMe && <Text bold>(You)</Text>}
            {role && <Tag size="sm" kind={getRoleBadgeKind(role)} value={getRoleLabel(role)} />}
          </>
        }
        status={lastSeen ? `Last seen: ${lastSeen}` : "Offline"}
      />
      <ProfileCardRow
        icon={EmailLetter}
        action={<InlineCopyButton textToCopy={account.email} tooltipPlacement="top" />}
      >
        {account.email}
      </ProfileCardRow>
      <ChatLimitRow limit={agent?.max_chats_count} />
      <ProfileCardButton
        className={styles.manage}
        onClick={() => navigate({ pathname: paths.teammateEdit(account.account_id), search })}
      >
        Manage profile
      </ProfileCardButton>
    </div>
  );
}

/**
 * A bot has no account, so there is no email, role or edit link here. The job title takes the
 * place of the last seen line, and the chat limit comes straight from the bot record.
 */
export function BotProfileHeader({ bot }: { bot: BotAgent }) {
  // The raw status passes through getBotStatus first, a step people don't have, and is then mapped
  // for the avatar like theirs.
  const status = getBotStatus(useAgentRoutingStatus(bot.id));
  return (
    <div className={styles.header}>
      <ProfileCardHeader
        avatar={<Avatar {...getAvatarProps(bot)} size="sm" status={toAvatarStatus(status)} />}
        name={renderName(bot.name)}
        adornment={<Tag size="sm" kind="warning" value="Bot" />}
        status={bot.job_title}
      />
      <ChatLimitRow limit={bot.max_chats_count} />
    </div>
  );
}
