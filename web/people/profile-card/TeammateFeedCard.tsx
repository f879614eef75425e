/*
 * Builds the hover card of a teammate from the agent record it's given and from queries for the
 * user's own account, the teammate's account and the teammate's routing status. The card doesn't
 * wait for them: the name and the address come from the record, and the rest fills in as data
 * arrives. The report row depends on a permission, and the footer leads to the page where the
 * teammate is edited.
 */
import { useNavigate } from "react-router";
import { Avatar } from "@/design-system/avatar/Avatar";
import { CopyButton } from "@/design-system/copy-button/CopyButton";
import { Tag } from "@/design-system/tag/Tag";
import { Text } from "@/design-system/text/Text";
import { AppPaths } from "@/foundation/paths/location-paths";
import { EmailLetter } from "@/icons/lib/EmailLetter";
import { Report } from "@/icons/lib/Report";
import { getTeamManagementPaths } from "@/routing/team/use-team-management-paths";
import { accountQuery } from "@/services/accounts/accounts.get";
import { getShownRole } from "@/services/accounts/products/roles-by-product";
import { getLastSeenLabel } from "@/services/agent-chat/customers/customer-state";
import { routingStatusQuery } from "@/services/agent-chat/routing-status/routing-status";
import { toAvatarStatus } from "@/services/agent-chat/routing-status/routing-status-display";
import type { ConfigurationAgent } from "@/services/configuration/configuration.types";
import { Permission } from "@/services/permissions/permissions";
import { usePermissionState } from "@/services/permissions/use-permission";
import { getRoleBadgeKind, getRoleLabel } from "../role-labels";
import {
  ProfileCard,
  ProfileCardButton,
  ProfileCardFooter,
  ProfileCardHeader,
  ProfileCardRow,
  ProfileCardRowLink,
} from "./ProfileCardKit";

interface TeammateFeedCardProps {
  /**
   * Two identifiers with separate uses: `id` is the e-mail address and keys the routing status and
   * the report, while `account_id` keys the account and the edit page.
   */
  agent: Pick<ConfigurationAgent, "id" | "account_id" | "name" | "avatar" | "last_logout">;
}

function PerformanceRow({ agentId }: { agentId: string }) {
  // The id is encoded because a bare plus sign in a query string is read as a space: `a+b` becomes
  // `a%2Bb`.
  const path = `${AppPaths.reports.teammatePerformance}?agent=${encodeURIComponent(agentId)}`;
  return (
    <ProfileCardRow icon={Report} action={<ProfileCardRowLink label="View performance report" to={path} />}>
      Performance
    </ProfileCardRow>
  );
}

/** A teammate's hover card. */
export function TeammateFeedCard({ agent }: TeammateFeedCardProps) {
  // Until this has loaded, the comparison with the agent's `account_id` fails and "(You)" is left
  // out.
  const { data: me } = accountQuery.useQuery();
  const { data: account } = accountQuery.useQuery(agent.account_id);
  const status = routingStatusQuery.useQuery(agent.id).data?.status;
  const { hasPermission: hasReports } = usePermissionState(Permission.AccessTeammateReports);
  const navigate = useNavigate();
  // Stays undefined while the account is loading, so the role tag appears only afterwards.
  const role = account && getShownRole(account);
  // An empty or missing label makes the header say "Offline".
  const lastSeen = getLastSeenLabel(status, agent.last_logout);
  return (
    <ProfileCard>
      <ProfileCardHeader
        avatar={
          <Avatar
            size="lg"
            type={agent.avatar ? "image" : "text"}
            src={agent.avatar}
            text={agent.name}
            status={toAvatarStatus(status)}
          />
        }
        name={agent.name}
        adornment={
          <>
            {me?.account_id === agent.account_id && <Text>(You)</Text>}
            {role && <Tag size="sm" kind={getRoleBadgeKind(role)} value={getRoleLabel(role)} />}
          </>
        }
        status={lastSeen ? `Last seen: ${lastSeen}` : "Offline"}
      />
      <ProfileCardRow
        icon={EmailLetter}
        action={<CopyButton kind="plain" size="xs" value={agent.id} ariaLabel="Copy e-mail address" />}
      >
        {agent.id}
      </ProfileCardRow>
      {hasReports && <PerformanceRow agentId={agent.id} />}
      <ProfileCardFooter>
        <ProfileCardButton onClick={() => navigate(getTeamManagementPaths().teammateEdit(agent.account_id))}>
          Profile
        </ProfileCardButton>
      </ProfileCardFooter>
    </ProfileCard>
  );
}
