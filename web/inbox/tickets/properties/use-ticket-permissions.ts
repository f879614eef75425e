import { useCallback } from "react";
import { useParams } from "react-router";
import { fernholtAgentQuery, ME } from "@/services/fernholt/agents/agents.get";
import { TicketSilo } from "@/services/fernholt/fernholt-api.types";
import type { Ticket } from "@/services/fernholt/tickets/tickets.types";
import { getTicketViewType, TicketViewType } from "@/services/fernholt/views/system-views";
import { Permission } from "@/services/permissions/permissions";
import { usePermissionResolver } from "@/services/permissions/use-permission";

const VIEW_SILOS: Partial<Record<TicketViewType, TicketSilo>> = {
  [TicketViewType.Archive]: TicketSilo.Archive,
  [TicketViewType.Spam]: TicketSilo.Spam,
  [TicketViewType.Trash]: TicketSilo.Trash,
};

export const getCurrentTicketSilo = (viewType: TicketViewType): TicketSilo =>
  VIEW_SILOS[viewType] ?? TicketSilo.Tickets;

/** The silo of the list on screen. */
export function useCurrentTicketSilo(): TicketSilo {
  const { view = TicketViewType.All } = useParams();
  return getCurrentTicketSilo(getTicketViewType(view));
}

const NO_RIGHTS = { canManageTicket: false, canDeleteTickets: false, hideBulkCheckbox: true };

type TicketOwnership = Pick<Ticket, "assignment" | "parentTicket">;

/**
 * Reads the agent's rights once, and returns a function that applies them to a ticket. Each row's menu calls this too, so
 * it doesn't depend on the route, which changes with every ticket that is opened.
 */
export function useTicketRights() {
  const { resolver: can } = usePermissionResolver();
  const hasAccess = can(Permission.TicketingModuleAccess);
  const canManage = can(Permission.ManageTickets);
  const canDeleteTickets = can(Permission.DeleteTickets);
  const { data: agent } = fernholtAgentQuery.useQuery(ME, { enabled: hasAccess });
  return useCallback(
    (ticket: TicketOwnership | undefined) => {
      if (!hasAccess || !agent || !ticket) return NO_RIGHTS;
      const isSelectable = canManage && !ticket.parentTicket;
      return {
        canManageTicket: isSelectable && agent.teamIDs.includes(ticket.assignment.team.ID),
        canDeleteTickets,
        hideBulkCheckbox: !isSelectable,
      };
    },
    [canManage, canDeleteTickets, hasAccess, agent],
  );
}
