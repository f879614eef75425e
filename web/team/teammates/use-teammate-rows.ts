/*
 * Joins the accounts, bots, chat agents and routing statuses into the rows of the teammates table.
 * useTeammates loads the accounts and the visible bots, and useTeammateRows builds on it, adding
 * the agents, their statuses, the viewer and the current filters, search and sort before it calls
 * buildTeammateRows. The messaging permission switches off the three chat lists, so a viewer
 * without it gets rows from accounts alone. Next to the rows, callers receive flags that tell a
 * first load from a failed one.
 */
import { useMemo } from "react";
import type { SortConfig } from "@/design-system/table/table.types";
import { FRESHNESS } from "@/foundation/query/freshness";
import { useCachedEntities } from "@/foundation/query/hooks";
import { accountsKeys } from "@/services/accounts/accounts.keys";
import { accountsQuery } from "@/services/accounts/accounts.list";
import type { Account } from "@/services/accounts/accounts.types";
import { hasProductRole } from "@/services/accounts/products/roles-by-product";
import { useCurrentAgentAccountId } from "@/services/accounts/use-current-agent";
import { routingStatusesQuery } from "@/services/agent-chat/routing-status/routing-status";
import { routingStatusKeys } from "@/services/agent-chat/routing-status/routing-status.keys";
import type { AgentRoutingStatus } from "@/services/agent-chat/routing-status/routing-status.types";
import { agentsKeys } from "@/services/configuration/agents/agents.keys";
import { agentsQuery, getRequestedRoles } from "@/services/configuration/agents/agents.list";
import { botsKeys } from "@/services/configuration/agents/bots.keys";
import { allBotsQuery } from "@/services/configuration/agents/bots.list";
import { isHiddenBot } from "@/services/configuration/agents/is-hidden-bot";
import type { BotAgent, ConfigurationAgent } from "@/services/configuration/configuration.types";
import { usePermission } from "@/services/permissions/use-permission";
import { useTeammateFilters } from "./filters/use-teammate-filters";
import { buildTeammateRows } from "./teammate-rows";

/** The organization's accounts and bots. A viewer without chats sees no bots. */
export function useTeammates() {
  // No push tells of a new second factor, or of a teammate who has neither chats nor tickets.
  const accountsList = accountsQuery.useQuery(FRESHNESS.minute);
  // While disabled, the query has no data and its isLoading stays false, so a viewer without chats
  // isn't kept waiting for bots.
  const botsList = allBotsQuery.useQuery({ enabled: usePermission("MessagingModuleAccess") });
  const accounts = useCachedEntities<Account>(accountsList.data, accountsKeys.get);
  const allBots = useCachedEntities<BotAgent>(botsList.data, botsKeys.get);
  // Memoized because the array is a dependency of the rows below: a fresh one on each render would
  // rebuild them each time.
  const bots = useMemo(() => allBots.filter((bot) => !isHiddenBot(bot)), [allBots]);
  return { accountsList, accounts, bots, isBotsLoading: botsList.isLoading };
}

export function useTeammateRows(sort: SortConfig) {
  const teammates = useTeammates();
  const { accounts, bots } = teammates;
  const { filters, searchQuery } = useTeammateFilters();
  const viewerId = useCurrentAgentAccountId();
  const enabled = usePermission("MessagingModuleAccess");
  const agentsList = agentsQuery.useQuery({ enabled });
  const statusesList = routingStatusesQuery.useQuery({ enabled });
  const agents = useCachedEntities<ConfigurationAgent>(agentsList.data, agentsKeys.get);
  const statuses = useCachedEntities<AgentRoutingStatus>(statusesList.data, routingStatusKeys.getRoutingStatus);

  // The dependencies are compared by identity, so a caller that passes a new sort object on each
  // render makes the rows rebuild each time.
  const result = useMemo(() => {
    const statusById = new Map(statuses.map(({ agent_id, status }) => [agent_id.toLowerCase(), status]));
    const getStatus = (id: string) => statusById.get(id.toLowerCase());
    const requestedRoles = getRequestedRoles(agents);
    // Somebody without chats can't read the requests.
    const known = enabled ? accounts : accounts.filter(hasProductRole);
    return buildTeammateRows({
      accounts: known,
      bots,
      requestedRoles,
      getStatus,
      viewerId,
      filters,
      searchQuery,
      sort,
    });
  }, [enabled, accounts, bots, agents, statuses, viewerId, filters, searchQuery, sort]);

  // Without these, requests would show up among the teammates, and the rows would change places.
  const isSettling =
    teammates.isBotsLoading || [agentsList, statusesList].some((list) => list.isLoading && !list.isFetched);
  // Not `isError`, which is false again while a retry runs.
  const failedLists = [agentsList, statusesList].filter(({ isFetched, data }) => enabled && isFetched && !data);
  // A list counts as failed only once a fetch has ended and left no data, so a failed refresh that
  // still has earlier data isn't reported. A list that is tried again after a failure no longer
  // counts as settling, since it has been fetched once.
  return { ...teammates, ...result, isSettling, failedLists };
}
