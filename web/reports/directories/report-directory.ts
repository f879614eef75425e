import { createContext, useContext, useMemo } from "react";
import { useCachedEntities } from "@/foundation/query/hooks";
import { agentsKeys } from "@/services/configuration/agents/agents.keys";
import { agentsQuery } from "@/services/configuration/agents/agents.list";
import type { BotAgent, ConfigurationAgent } from "@/services/configuration/configuration.types";
import { fernholtAgentsKeys } from "@/services/fernholt/agents/agents.keys";
import { fernholtAgentsQuery } from "@/services/fernholt/agents/agents.list";
import type { FernholtAgent } from "@/services/fernholt/help-desk.types";
import { Permission } from "@/services/permissions/permissions";
import { usePermission } from "@/services/permissions/use-permission";
import { useDirectoryList } from "./use-directory-list";

export interface TeammateDirectoryEntry {
  id: string;
  account_id: string;
  email: string;
  name: string;
  roles: string[];
  avatar?: string;
  groups: { id: number | string }[];
}

/** The names behind a report's ids. Each list is undefined while it loads, and empty after a failure. */
export interface ReportDirectory {
  teammates?: TeammateDirectoryEntry[];
  teams?: { id: number | string; name: string }[];
  /** A chat tag's id is its name. */
  tags?: { id: string; name: string; teamID?: string | null }[];
  bots?: BotAgent[];
}

export const ReportDirectoryContext = createContext<ReportDirectory>({});

/** The directory of the open report's product: live chat or help desk. */
export const useReportDirectory = () => useContext(ReportDirectoryContext);

export function useQuintaroTeammates(): TeammateDirectoryEntry[] | undefined {
  const query = agentsQuery.useQuery();
  const agents = useCachedEntities<ConfigurationAgent>(query.data, agentsKeys.get);
  const entries = useMemo(
    () =>
      agents.map(({ id, account_id, name, role, avatar, groups = [] }) => ({
        id,
        account_id,
        email: id,
        name,
        roles: [role],
        avatar,
        groups,
      })),
    [agents],
  );
  return useDirectoryList("live-chat teammates", query, entries);
}

const NOBODY: TeammateDirectoryEntry[] = [];

/** Chat reports that also count tickets call this beside their own directory. Somebody without tickets gets no names. */
export function useFernholtTeammates(): TeammateDirectoryEntry[] | undefined {
  const hasTickets = usePermission(Permission.TicketingModuleAccess);
  const query = fernholtAgentsQuery.useQuery({ enabled: hasTickets });
  const agents = useCachedEntities<FernholtAgent>(query.data, fernholtAgentsKeys.get);
  const entries = useMemo(
    () =>
      agents.map(({ ID, accountID, email, name, roles, avatar, teamIDs }) => ({
        id: ID,
        account_id: accountID,
        email,
        name,
        roles,
        ...(avatar && { avatar }),
        groups: teamIDs.map((id) => ({ id })),
      })),
    [agents],
  );
  const listed = useDirectoryList("help-desk teammates", query, entries);
  return hasTickets ? listed : NOBODY;
}

interface ListedTeammates<Teammate> {
  teammates: readonly Teammate[];
  /** Those who did something in the period; they stay listed after leaving the chosen teams. */
  activityTeammateIds: readonly string[];
  groupIds: readonly (number | string)[];
  teammateIds: readonly string[];
}

export function selectListedTeammates<Teammate extends Pick<TeammateDirectoryEntry, "id" | "groups">>({
  teammates,
  activityTeammateIds,
  groupIds,
  teammateIds,
}: ListedTeammates<Teammate>): Teammate[] {
  const teams = new Set(groupIds.map(String));
  const isInTeams = ({ id, groups }: Teammate) =>
    teams.size === 0 || activityTeammateIds.includes(id) || groups.some((group) => teams.has(String(group.id)));
  return teammates.filter((one) => isInTeams(one) && (teammateIds.length === 0 || teammateIds.includes(one.id)));
}
