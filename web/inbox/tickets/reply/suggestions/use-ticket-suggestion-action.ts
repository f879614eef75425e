/*
 * Offers the suggestion request as a list of no or one toolbar action, which the toolbar can
 * spread among its other tools.
 */
import { useSlateStatic } from "slate-react";
import { createReplySuggestionAction } from "@/composer/reply-suggestions/reply-suggestion-action";
import { focusEditor } from "@/composer/ticket/editor-commands";
import type { ToolbarAction } from "@/composer/toolbar/toolbar-action.types";
import { useGetReplySuggestionsAgent } from "@/services/copilot/internal-agents";
import { useTicketComposer } from "../ticket-composer-context";
import { requestTicketSuggestion } from "./ticket-reply-suggestions";

/** Empty in the forms that create a ticket, and in a workspace without the agent. */
export function useTicketSuggestionAction(placement: string): ToolbarAction[] {
  const editor = useSlateStatic();
  const { ticketID } = useTicketComposer();
  // A hook can't be called conditionally, so a form without a ticket switches the lookup off
  // through `enabled`.
  const agent = useGetReplySuggestionsAgent({ enabled: ticketID !== undefined });
  if (!ticketID || !agent) return [];
  return [
    createReplySuggestionAction("Reply suggestions", "Reply Suggestions", () => {
      // The click has moved the focus to the button or menu; this returns it to the text before
      // the request starts.
      focusEditor(editor);
      requestTicketSuggestion(ticketID, placement);
    }),
  ];
}
