import { union } from "es-toolkit";
import { useMemo } from "react";
import { showToast } from "@/design-system/toast/toasts";
import type { TicketPriority, TicketStatus } from "@/services/fernholt/fernholt-api.types";
import type { TicketAssignment, TicketChanges, TicketRecipient } from "@/services/fernholt/tickets/tickets.types";
import { updateTicket } from "@/services/fernholt/tickets/tickets.update";

interface ToastMessages {
  success?: string;
  error?: string;
}

function createActions(ticketID: string | undefined) {
  function createAction<Value>(toChanges: (value: Value) => TicketChanges, defaults: ToastMessages) {
    /** Resolves to whether the change was saved. */
    return async (value: Value, onSuccess?: () => void, messages?: ToastMessages): Promise<boolean> => {
      if (!ticketID) return false;
      const { success = defaults.success, error = defaults.error } = messages ?? {};
      try {
        await updateTicket({ ticketID, data: toChanges(value) });
      } catch {
        showToast({ kind: "error", content: error });
        return false;
      }
      if (success) showToast({ kind: "success", content: success });
      onSuccess?.();
      return true;
    };
  }

  return {
    updateTicketStatus: createAction((status: TicketStatus) => ({ status }), {
      error: "Couldn't update ticket status.",
    }),
    updateTicketPriority: createAction((priority: TicketPriority) => ({ priority }), {
      error: "Couldn't update ticket priority.",
    }),
    /** `agent` is null for a teammate who has to be taken off, and absent for one who stays. */
    updateTicketTeam: createAction(
      ({ teamIDs, ...assignment }: { team: { ID: string }; agent?: null; teamIDs: string[] }) => ({
        assignment,
        teamIDs: union(teamIDs, [assignment.team.ID]),
      }),
      { error: "Couldn't update ticket team." },
    ),
    /** The agent's name isn't needed by the service, but shows until it has responded. */
    updateTicketAgent: createAction(
      (agent: TicketAssignment["agent"]) => ({
        assignment: { agent: agent && { ID: agent.ID, name: agent.name } },
      }),
      { error: "Couldn't update ticket teammate." },
    ),
    updateTicketRequester: createAction((requester: TicketRecipient) => ({ requester }), {
      success: "Customer info updated.",
      error: "Couldn't update customer info.",
    }),
  };
}

/** Actions for single fields of a ticket. Each shows its change at once, and takes it back with a toast on failure. */
export const useUpdateTicket = ({ ticketID }: { ticketID: string | undefined }) =>
  useMemo(() => createActions(ticketID), [ticketID]);
