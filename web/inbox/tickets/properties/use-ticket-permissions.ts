import { useCallback } from "react";
import { useRouterState } from "@/routing/use-router-state";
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
  return useRouterState(({ matches }) =>
    getCurrentTicketSilo(getTicketViewType(matches.at(-1)?.params.view ?? TicketViewType.All)),
  );
}

const NO_ACCESS = { canManageTicket: false, canUseInlineEdit: false, canDeleteTickets: false, hideBulkCheckbox: true };

type TicketOwnership = Pick<Ticket, "assignment" | "parentTicket">;

/** For a whole list: reads the agent's rights once, and returns a function that applies them to a ticket. */
export function useTicketPermissionResolver() {
  const { resolver: can } = usePermissionResolver();
  const hasAccess = can(Permission.TicketingModuleAccess);
  const { data: agent } = fernholtAgentQuery.useQuery(ME, { enabled: hasAccess });
  const silo = useCurrentTicketSilo();
  return useCallback(
    (ticket: TicketOwnership | undefined) => {
      if (!hasAccess || !agent || !ticket) return NO_ACCESS;
      const isSelectable = can(Permission.ManageTickets) && !ticket.parentTicket;
      const canManageTicket = isSelectable && agent.teamIDs.includes(ticket.assignment.team.ID);
      return {
        canManageTicket,
        canUseInlineEdit: canManageTicket && silo === TicketSilo.Tickets,
        canDeleteTickets: can(Permission.DeleteTickets),
        hideBulkCheckbox: !isSelectable,
      };
    },
    [can, hasAccess, agent, silo],
  );
}

export const useTicketPermissions = (ticket: TicketOwnership | undefined) => useTicketPermissionResolver()(ticket);
