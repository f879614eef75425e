/*
 * Requests an AI summary and reports its progress to the controls that offer it. `requestSummary`
 * does the work, and the shared mutation options add the toasts and the refresh. The hook finds
 * running requests through the mutation key, so a request started from one place shows as pending
 * in the other. It also combines the ticket's silo, its parent and the edit block into what a
 * button needs.
 */
import { mutationOptions, useMutation, useMutationState } from "@tanstack/react-query";
import { showToast } from "@/design-system/toast/toasts";
import { noop } from "@/foundation/async/noop";
import { unwrap } from "@/foundation/http/api-client";
import { isRefusal } from "@/foundation/http/api-error";
import { AiSummary } from "@/icons/lib/AiSummary";
import { track } from "@/services/analytics/analytics.instance";
import { TicketSilo } from "@/services/fernholt/fernholt-api.types";
import {
  ensureTicket,
  invalidateTicket,
  refetchTicket,
  useSuspenseTicket,
} from "@/services/fernholt/tickets/tickets.get";
import { ticketsClient } from "@/services/fernholt/tickets/tickets.instance";
import type { Ticket } from "@/services/fernholt/tickets/tickets.types";
import { useTicketEditBlockedMessage } from "../properties/use-can-edit-ticket-state";

const countSummaries = ({ events = [] }: Ticket) => events.filter(({ type }) => type === "summary").length;

/**
 * Counts the summaries before asking, so that a failed request can be checked against the ticket
 * afterwards.
 */
async function requestSummary(id: string): Promise<void> {
  const count = countSummaries(await ensureTicket(id));
  try {
    await unwrap(ticketsClient().summarize(id));
  } catch (error) {
    // A refusal is final. After another error the summary may still have been made, so the ticket
    // is fetched again: with 2 before and 3 now the request counts as done, with 2 and 2 the error
    // stands.
    if (isRefusal(error) || countSummaries(await refetchTicket(id)) === count) throw error;
  }
}

const summaryMutation = mutationOptions({
  mutationKey: ["summarizeTicket"],
  mutationFn: requestSummary,
  onSuccess(_, id) {
    showToast({ kind: "success", content: "Ticket summarized." });
    // Its push is lost while the socket is down.
    void invalidateTicket(id);
  },
  // The toast is shown here, so callers can drop the rejection.
  onError: () => showToast({ kind: "error", content: "Couldn't summarize ticket." }),
});

/** Requests an AI summary of the open ticket. It arrives in the thread as an event. */
export function useTicketSummary({ ticketID, placement }: { ticketID: string; placement: string }) {
  const { ID, silo = TicketSilo.Tickets, parentTicket } = useSuspenseTicket(ticketID).data;
  // Covers the `UpdateTickets` permission too: only viewers lack it.
  const blockedMessage = useTicketEditBlockedMessage(ID);
  // Shared by the header and the composer, so that neither starts a second request.
  const pendingIds = useMutationState({
    filters: { mutationKey: summaryMutation.mutationKey, status: "pending" },
    // The variables of this mutation are the ticket's ID, so the result is a list of IDs.
    select: ({ state }) => state.variables,
  });
  // A summary running for another ticket does not block this one.
  const isPending = pendingIds.includes(ID);
  const { mutateAsync } = useMutation(summaryMutation);

  async function summarizeTicket(): Promise<void> {
    track().ticketSummaryRequested({ placement });
    // A failure rejects here, after it has been tracked as requested.
    await mutateAsync(ID);
  }

  return {
    icon: AiSummary,
    shouldShow: silo === TicketSilo.Tickets && !parentTicket,
    isPending,
    isDisabled: isPending || blockedMessage !== "",
    tooltipContent: blockedMessage || "Summarize ticket",
    summarizeTicket,
    // For click handlers: the error toast has already told the user, so the rejection is
    // swallowed.
    handleSummarizeTicket: () => void summarizeTicket().catch(noop),
  };
}
