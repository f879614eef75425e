/*
 * Gives components the chat record, ticket record and routing status of one teammate, kept in step
 * with the query cache. Each hook first requests the list for its product, provided the viewer has
 * access to it, and then reads the single entry. prefetchTeammates can start the same lists
 * earlier, so that the hooks find them loaded or on their way.
 */
import { useSuspenseQueries } from "@tanstack/react-query";
import { useSyncedQueryData } from "@/foundation/query/hooks";
import { accountsQuery } from "@/services/accounts/accounts.list";
import type { Account } from "@/services/accounts/accounts.types";
import { loginMethodsQuery } from "@/services/accounts/organizations/organizations.get-login-methods";
import { getRoutingStatus, routingStatusesQuery } from "@/services/agent-chat/routing-status/routing-status";
import { routingStatusKeys } from "@/services/agent-chat/routing-status/routing-status.keys";
import { agentQuery } from "@/services/configuration/agents/agents.get";
import { agentsKeys } from "@/services/configuration/agents/agents.keys";
import { agentsQuery } from "@/services/configuration/agents/agents.list";
import { groupsQuery } from "@/services/configuration/groups/groups.list";
import { fernholtAgentQuery } from "@/services/fernholt/agents/agents.get";
import { fernholtAgentsKeys } from "@/services/fernholt/agents/agents.keys";
import { fernholtAgentsQuery } from "@/services/fernholt/agents/agents.list";
import { ticketingTeams } from "@/services/fernholt/teams/teams.list";
import { checkPermission, type Permission } from "@/services/permissions/permissions";
import { usePermission } from "@/services/permissions/use-permission";
import { getAgentId } from "./teammate-identity";

/**
 * Called for its effect alone: it suspends the component until the list is there, and the callers
 * read their record separately.
 */
function useListIfAllowed({ options }: Pick<typeof agentsQuery, "options">, permission: Permission): void {
  // The hook must run on each render, so a missing permission empties the array instead of
  // skipping the call. With no queries, nothing is requested or suspended.
  const queries: (typeof options)[] = usePermission(permission) ? [options] : [];
  useSuspenseQueries({ queries });
}

// A record of chats or tickets is absent when the teammate lacks the product, and when the viewer does.

export function useChatAgent(account: Account) {
  useListIfAllowed(agentsQuery, "MessagingModuleAccess");
  return useSyncedQueryData(agentsKeys.get, () => agentQuery.read(getAgentId(account)));
}

/**
 * Tickets identify a teammate by account ID, unlike chats, which use the lower-case e-mail
 * address.
 */
export function useTicketAgent({ account_id }: Account) {
  useListIfAllowed(fernholtAgentsQuery, "TicketingModuleAccess");
  return useSyncedQueryData(fernholtAgentsKeys.get, () => fernholtAgentQuery.read(account_id));
}

export function useAgentRoutingStatus(agentId: string) {
  // This query doesn't suspend, so the status can be undefined while it loads, and stays disabled
  // without access to chats.
  routingStatusesQuery.useQuery({ enabled: usePermission("MessagingModuleAccess") });
  return useSyncedQueryData(routingStatusKeys.getRoutingStatus, () => getRoutingStatus(agentId)?.status);
}

/** Starts the requests of the teammate screens side by side. */
export async function prefetchTeammates(): Promise<void> {
  // Both checks finish before the first request, because they decide which lists are requested at
  // all.
  const [hasChats, hasTickets] = await Promise.all([
    checkPermission("MessagingModuleAccess"),
    checkPermission("TicketingModuleAccess"),
  ]);
  const queries = [
    accountsQuery,
    loginMethodsQuery,
    ...(hasChats ? [agentsQuery, routingStatusesQuery, groupsQuery] : []),
    ...(hasTickets ? [fernholtAgentsQuery, ticketingTeams.list] : []),
  ];
  // Nothing waits for the responses: the function resolves once the requests have been started.
  for (const query of queries) void query.prefetch();
}
