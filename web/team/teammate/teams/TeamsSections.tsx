/*
 * Connects the chat and the ticket teams to the shared membership table. Each section loads its
 * teams, turns them into rows with string ids, and works out why a teammate may not leave one. The
 * two kinds follow different rules, so each has its own `getRemoveDisabledReason`. A common
 * boundary handles the flag, loading and errors, so one section can fail without taking the other
 * down.
 */
import { type ReactNode, Suspense } from "react";
import { ContentBoundary } from "@/design-system/content-boundary/ContentBoundary";
import { TableSkeleton } from "@/design-system/list/TableSkeleton";
import { logError } from "@/foundation/observability/log-error";
import { useCachedEntities } from "@/foundation/query/hooks";
import type { ChattingTeam } from "@/services/configuration/configuration.types";
import { groupsKeys } from "@/services/configuration/groups/groups.keys";
import { groupsQuery } from "@/services/configuration/groups/groups.list";
import { useLicenseSuspense } from "@/services/fernholt/licenses/use-license-suspense";
import { ticketingTeams } from "@/services/fernholt/teams/teams.list";
import { EnvironmentFlag, useEnvironmentFlag } from "@/services/flags/environment-flags.instance";
import { usePermission } from "@/services/permissions/use-permission";
import { useCreateTeamActions } from "../../navigation/use-create-team-actions";
import { getAgentId } from "../../roles/teammate-identity";
import { useTeammate } from "../teammate-context";
import { TeamMembershipSection } from "./TeamMembershipSection";

const DEFAULT_CHATTING_TEAM = 0;
const ONLY_MEMBER = "A teammate cannot be unassigned if they are the only member of the team.";
const DEFAULT_TEAM = "Members can't be removed from the default team.";
const ONLY_TEAM = "A teammate must be assigned to at least one ticketing team.";

/**
 * With the flag off this renders nothing, and as the children never mount, their queries don't
 * start either. The queries suspend inside the boundary, which shows a skeleton while they load;
 * `component` tells in the log which section failed.
 */
function TeamsBoundary({ component, children }: { component: string; children: ReactNode }) {
  const report = (error: unknown) => logError(`Error displaying ${component}`, error, { extra: { component } });
  return (
    useEnvironmentFlag(EnvironmentFlag.TeammateTeamsSections) && (
      <ContentBoundary onError={report}>
        <Suspense fallback={<TableSkeleton rows={3} columns={1} />}>{children}</Suspense>
      </ContentBoundary>
    )
  );
}

export const ChatTeamsSection = () => (
  <TeamsBoundary component="ChatTeamsSection">
    <ChatTeams />
  </TeamsBoundary>
);

export const TicketTeamsSection = () => (
  <TeamsBoundary component="TicketTeamsSection">
    <TicketTeams />
  </TeamsBoundary>
);

/**
 * False for an empty list, and for a single member who is somebody else.
 */
const isOnly = (members: string[], id: string) => members.length === 1 && members[0] === id;

function ChatTeams() {
  const { account, saved } = useTeammate();
  const { canCreateChattingTeam, openCreateChattingTeam } = useCreateTeamActions();
  const teams = useCachedEntities<ChattingTeam>(groupsQuery.useSuspenseQuery().data, groupsKeys.get);

  // Starts from the saved teams rather than the edited ones, so the lock depends on what is
  // stored. The default team is tested before the member count, and its reason wins if both apply.
  function getRemoveDisabledReason({ id, agent_priorities = {} }: ChattingTeam): string | undefined {
    // An addition that hasn't been saved can always be taken back.
    if (!saved.chatGroupIds.includes(String(id))) return undefined;
    // The id is still a number here; it becomes a string only for the form and the table.
    if (id === DEFAULT_CHATTING_TEAM) return DEFAULT_TEAM;
    // Only keys with an "@" count as people. A team with one such key and several others still has
    // a single person, who can't leave it.
    const people = Object.keys(agent_priorities).filter((memberId) => memberId.includes("@"));
    return isOnly(people, getAgentId(account)) ? ONLY_MEMBER : undefined;
  }

  return (
    <TeamMembershipSection
      field="chatGroupIds"
      teamType="chatting"
      canManage={usePermission("ManageQuintaroTeammates")}
      onCreateTeam={canCreateChattingTeam ? openCreateChattingTeam : undefined}
      teams={teams.map((team) => ({
        id: String(team.id),
        name: team.name,
        isDefault: team.id === DEFAULT_CHATTING_TEAM,
        removeDisabledReason: getRemoveDisabledReason(team),
      }))}
    />
  );
}

function TicketTeams() {
  const { account, values } = useTeammate();
  const { canCreateTicketingTeam, openCreateTicketingTeam } = useCreateTeamActions();
  const { defaultTeamID } = useLicenseSuspense();
  const teams = ticketingTeams.useSuspenseAll();
  // Runs for teams the teammate isn't in as well, but those rows never reach the table, so their
  // reason isn't shown.
  function getRemoveDisabledReason(members: string[]): string | undefined {
    // Counts the teams in the form, including unsaved changes. With two teams, removing one locks
    // the other at once; adding a third unlocks it, unless the teammate is its only member.
    if (values.ticketTeamIds.length === 1) return ONLY_TEAM;
    // Ticket teams list their members by account id, whereas chat teams are compared with the
    // result of `getAgentId`.
    return isOnly(members, account.account_id) ? ONLY_MEMBER : undefined;
  }
  return (
    <TeamMembershipSection
      field="ticketTeamIds"
      teamType="ticketing"
      canManage={usePermission("ManageOtherTeammatesTicketingSettings")}
      onCreateTeam={canCreateTicketingTeam ? openCreateTicketingTeam : undefined}
      teams={teams.map(({ ID, name, agentIDs }) => ({
        id: ID,
        name,
        isDefault: ID === defaultTeamID,
        removeDisabledReason: getRemoveDisabledReason(agentIDs),
      }))}
    />
  );
}
