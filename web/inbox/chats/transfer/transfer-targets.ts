import { useSyncedQueryData } from "@/foundation/query/hooks";
import { transferCandidatesQuery } from "@/services/agent-chat/chats/transfer-candidates";
import { useRoutingStatuses } from "@/services/agent-chat/routing-status/routing-status";
import { RoutingStatus } from "@/services/agent-chat/routing-status/routing-status.types";
import { agentQuery } from "@/services/configuration/agents/agents.get";
import { agentsKeys } from "@/services/configuration/agents/agents.keys";
import { agentsQuery } from "@/services/configuration/agents/agents.list";
import { botQuery } from "@/services/configuration/agents/bots.get";
import { botsKeys } from "@/services/configuration/agents/bots.keys";
import { allBotsQuery } from "@/services/configuration/agents/bots.list";
import { AgentLoginStatus, GroupRoutingStatus } from "@/services/configuration/configuration.types";
import { groupsKeys } from "@/services/configuration/groups/groups.keys";
import { groupsQuery, readAllGroups } from "@/services/configuration/groups/groups.list";
import { licensePropertiesQuery } from "@/services/configuration/properties/properties.list-license";
import { PropertyNamespace } from "@/services/configuration/properties/properties.types";
import { CorePropertyName } from "@/services/configuration/properties/property-names";

export interface TransferAgentEntry {
  id: string;
  name: string;
  avatar: string | undefined;
  totalActiveChats: number;
  type: "agent" | "bot";
  loginStatus: AgentLoginStatus | undefined;
}

export interface TransferTeamEntry {
  id: number;
  name: string;
  acceptingCount: number;
  isAvailable: boolean;
}

export const matchesName = ({ name }: { name: string }, search: string): boolean =>
  name.toLocaleLowerCase().includes(search.trim().toLocaleLowerCase());

const sortPreferring = <Entry extends { name: string }>(entries: Entry[], isPreferred: (entry: Entry) => boolean) =>
  entries.toSorted((a, b) => Number(isPreferred(b)) - Number(isPreferred(a)) || a.name.localeCompare(b.name));

/** The teammates and bots that a chat can go to, those who accept chats first. */
export function useAgentsForTransfer({
  chatId,
  search = "",
  agentToIgnore,
}: {
  chatId: string;
  search?: string;
  agentToIgnore?: string;
}) {
  const candidates = transferCandidatesQuery.useQuery(chatId, { gcTime: 0 });
  const queries = [candidates, agentsQuery.useQuery(), allBotsQuery.useQuery()];
  const readAgent = useSyncedQueryData(agentsKeys.get, () => agentQuery.read);
  const readBot = useSyncedQueryData(botsKeys.get, () => botQuery.read);

  const entries = (candidates.data ?? []).flatMap(({ agent_id: id, total_active_chats }): TransferAgentEntry[] => {
    const agent = readAgent(id);
    const record = agent ?? readBot(id);
    if (!record || id === agentToIgnore || !matchesName(record, search)) return [];
    const { name, avatar, login_status: loginStatus } = record;
    return [{ id, name, avatar, loginStatus, totalActiveChats: total_active_chats, type: agent ? "agent" : "bot" }];
  });
  const failed = queries.filter((query) => query.isError && !query.isFetching);
  return {
    agentsForTransfer: sortPreferring(entries, ({ loginStatus }) => loginStatus === AgentLoginStatus.AcceptingChats),
    isLoading: queries.some((query) => query.isLoading),
    /** Set while one of the requests has failed. */
    retry: failed.length > 0 ? () => void Promise.all(failed.map((query) => query.refetch())) : undefined,
  };
}

/** The other teams that a chat can go to, available ones first. An offline team only where chats can wait for it. */
export function useAvailableTransferTeams(currentTeamId: number | undefined): TransferTeamEntry[] {
  groupsQuery.useQuery();
  const teams = useSyncedQueryData(groupsKeys.get, readAllGroups);
  const { data: settings } = licensePropertiesQuery.useQuery({ namespace: PropertyNamespace.Core });
  const canWait = settings?.core?.[CorePropertyName.CONTINUOUS_CHAT_WIDGET_ENABLED] === "1";
  const accepting = useRoutingStatuses().filter(({ status }) => status === RoutingStatus.AcceptingChats);

  const entries = teams.flatMap((team): TransferTeamEntry[] => {
    if (!team || team.id === currentTeamId) return [];
    if (team.routing_status === GroupRoutingStatus.Offline && !canWait) return [];
    const acceptingCount = accepting.filter(({ agent_id }) => team.agent_priorities?.[agent_id.toLowerCase()]).length;
    const isAvailable = acceptingCount > 0 && team.routing_status === GroupRoutingStatus.Online;
    return [{ id: team.id, name: team.name, acceptingCount, isAvailable }];
  });
  return sortPreferring(entries, ({ isAvailable }) => isAvailable);
}
