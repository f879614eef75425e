import { uniq } from "es-toolkit";
import { showToast } from "@/design-system/toast/toasts";
import type { TicketPriority, TicketStatus } from "@/services/fernholt/fernholt-api.types";
import type { TicketAssignment, TicketChanges, TicketRecipient } from "@/services/fernholt/tickets/tickets.types";
import { useUpdateTicketMutation } from "@/services/fernholt/tickets/tickets.update";

interface ToastMessages {
  success?: string;
  error?: string;
}

/** The agent's name isn't needed by the service, but shows until it has responded. */
const toAssignment = ({ agent, team }: TicketAssignment): TicketAssignment => ({
  agent: agent && { ID: agent.ID, name: agent.name },
  team: { ID: team.ID },
});

/** One action for each field of a ticket. Each shows its change at once, and takes it back with a toast on failure. */
export function useUpdateTicket({ ticketID }: { ticketID: string | undefined }) {
  const { mutateAsync, isPending } = useUpdateTicketMutation({ mutationKey: ["updateTicket", ticketID] });

  function createAction<Value>(toChanges: (value: Value) => TicketChanges, defaults: ToastMessages) {
    return (value: Value, onSuccess?: () => void, onError?: () => void, messages?: ToastMessages): void => {
      if (!ticketID) return;
      const { success = defaults.success, error = defaults.error } = messages ?? {};
      // The callbacks of `mutate` are dropped when the menu has closed or another change has followed.
      mutateAsync({ ticketID, data: toChanges(value) }).then(
        () => {
          if (success) showToast({ kind: "success", content: success });
          onSuccess?.();
        },
        () => {
          showToast({ kind: "error", content: error });
          onError?.();
        },
      );
    };
  }

  return {
    isPending,
    updateTicketStatus: createAction((status: TicketStatus) => ({ status }), {
      error: "Couldn't update ticket status.",
    }),
    updateTicketPriority: createAction((priority: TicketPriority) => ({ priority }), {
      error: "Couldn't update ticket priority.",
    }),
    updateTicketSubject: createAction((subject: string) => ({ subject }), {
      success: "Ticket subject updated.",
      error: "Couldn't update ticket subject.",
    }),
    updateTicketTeam: createAction(
      ({ teamIDs, ...assignment }: TicketAssignment & { teamIDs: string[] }) => ({
        assignment: toAssignment(assignment),
        teamIDs: uniq([...teamIDs, assignment.team.ID]),
      }),
      { error: "Couldn't update ticket team." },
    ),
    updateTicketAgent: createAction((assignment: TicketAssignment) => ({ assignment: toAssignment(assignment) }), {
      error: "Couldn't update ticket teammate.",
    }),
    updateTicketRequester: createAction((requester: TicketRecipient) => ({ requester }), {
      success: "Customer info updated.",
      error: "Couldn't update customer info.",
    }),
    updateTicketCC: createAction((cc: TicketRecipient[]) => ({ cc }), {
      success: "Other recipients updated.",
      error: "Couldn't update other recipients.",
    }),
  };
}
