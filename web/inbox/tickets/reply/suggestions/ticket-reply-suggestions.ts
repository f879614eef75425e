/*
 * Runs ticket suggestions through one flow bound to the reply-suggestions store, and holds whether
 * the panel is expanded. That state is a single value for all tickets, so expanding or collapsing
 * isn't remembered per ticket.
 */
import { create } from "zustand";
import { createSuggestionFlow } from "@/composer/reply-suggestions/suggestion-flow";
import { getPlainText } from "@/conversation/ticket-text/rich-text-document";
import { unwrap } from "@/foundation/http/api-client";
import { copilotClient } from "@/services/copilot/copilot.instance";
import { useTicketReplySuggestionsStore } from "@/stores/reply-suggestions";

export const ticketSuggestions = createSuggestionFlow(useTicketReplySuggestionsStore, "tickets", getPlainText);

export function requestTicketSuggestion(ticketID: string, placement: string, isShortcut = false): void {
  // Repeated clicks or keys during a request are dropped. An entry that has stopped loading
  // doesn't block a new request, which is what lets a retry through.
  if (useTicketReplySuggestionsStore.getState().suggestions[ticketID]?.isLoading) return;
  void ticketSuggestions.request(
    ticketID,
    (ids) => unwrap(copilotClient().suggestTicketReply({ ticket_id: ticketID, ...ids })),
    { is_shortcut_used: isShortcut, placement },
  );
}

/** The panel makes room while the pointer is on the thread. */
export const useReplySuggestionPanel = create(() => ({ isExpanded: true }));
export const expandSuggestionPanel = () => useReplySuggestionPanel.setState({ isExpanded: true });
export const collapseSuggestionPanel = () => useReplySuggestionPanel.setState({ isExpanded: false });
