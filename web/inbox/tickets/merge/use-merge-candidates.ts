/*
 * Collects the tickets that can be offered for merging into a primary ticket. The list query
 * supplies IDs page by page, the tickets themselves are read from the query cache, and a filter
 * keeps those that fit. Since the filter runs on the client, a full page may yield few candidates,
 * so an effect goes on fetching until there are enough or nothing more can be read.
 */
import { useEffect, useMemo } from "react";
import { useLoadErrorToast } from "@/design-system/toast/use-load-error-toast";
import { currentTimeZone } from "@/foundation/format/date.convert";
import { useCachedEntities } from "@/foundation/query/hooks";
import { fernholtAgentQuery, ME } from "@/services/fernholt/agents/agents.get";
import { TicketStatus } from "@/services/fernholt/fernholt-api.types";
import { MY_TEAMS } from "@/services/fernholt/tickets/ticket-filters.types";
import { ticketKeys } from "@/services/fernholt/tickets/tickets.keys";
import { getListedTicketIds, useTicketInfiniteListQuery } from "@/services/fernholt/tickets/tickets.list";
import type { Ticket } from "@/services/fernholt/tickets/tickets.types";
import { Permission } from "@/services/permissions/permissions";
import { usePermission } from "@/services/permissions/use-permission";
import { SubTicketLimit } from "./merge-selection";

/** The customer's other unresolved tickets in the agent's teams, newest first. Reads pages until it has enough. */
export function useMergeCandidates({ masterTicketID, customerID }: { masterTicketID: string; customerID?: string }) {
  const canMerge = usePermission(Permission.ManageTickets);
  const enabled = canMerge && Boolean(customerID);
  const agent = fernholtAgentQuery.useQuery(ME, { enabled: canMerge });
  const list = useTicketInfiniteListQuery(
    {
      status: [TicketStatus.Open, TicketStatus.Pending, TicketStatus.OnHold],
      customerID,
      sortBy: "lastMessageAt",
      order: "desc",
      eventsScope: "none",
      pageSize: 20,
      assignment: { team: { ID: MY_TEAMS } },
      maxCount: 0,
      timezone: currentTimeZone(),
    },
    { enabled },
  );
  const { data, isLoading, isFetching, isError, hasNextPage, fetchNextPage } = list;
  useLoadErrorToast(list, "Couldn't load tickets");
  // Without permission or a customer the list is empty, even if the query holds data.
  const ids = useMemo(() => (enabled && data ? getListedTicketIds(data) : []), [enabled, data]);
  const tickets = useCachedEntities<Ticket>(ids, ticketKeys.get);
  const teamIDs = agent.data?.teamIDs;
  // Until the agent's teams are known, no ticket passes the filter.
  const candidates = useMemo(
    () =>
      tickets
        .filter(
          ({ ID, assignment, parentTicket }) =>
            ID !== masterTicketID && !parentTicket && teamIDs?.includes(assignment.team.ID),
        )
        .slice(0, SubTicketLimit),
    [tickets, masterTicketID, teamIDs],
  );

  // If 4 of the first 20 tickets pass, the next page is read; at 10 candidates reading stops. An
  // error also stops it, which prevents an endless retry.
  const needsMore = enabled && Boolean(teamIDs) && hasNextPage && !isError && candidates.length < SubTicketLimit;
  // biome-ignore lint/correctness/useExhaustiveDependencies: a fast page can arrive without a render in which it was fetching.
  useEffect(() => {
    if (needsMore && !isFetching) void fetchNextPage({ cancelRefetch: false });
  }, [needsMore, isFetching, fetchNextPage, data]);

  // Stays true between pages, so a partial list isn't shown as final.
  return { candidates, isLoading: isLoading || agent.isLoading || needsMore };
}
