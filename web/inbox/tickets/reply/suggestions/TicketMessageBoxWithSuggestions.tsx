/*
 * Shows the suggestion that the store holds for a ticket above the composer body, and turns clicks
 * and keys into actions on it. A request goes out through `requestTicketSuggestion`, and its
 * result comes back by way of the store, which this component follows for its own ticket. Once the
 * suggestion is ready, `insert` converts it to Slate blocks, writes them into the editor and marks
 * it as used. The panel's buttons and the keyboard end in the same functions, so both obey the
 * same checks.
 */
import type { KeyboardEvent } from "react";
import { Transforms } from "slate";
import { HistoryEditor } from "slate-history";
import { useSlateStatic } from "slate-react";
import { isSuggestionKey } from "@/composer/reply-suggestions/reply-suggestion-action";
import { claimsUseShortcut, isSuggestionReady } from "@/composer/reply-suggestions/suggestion-flow";
import { toEditableDocument } from "@/composer/ticket/editable-document";
import { focusEditor, getContentEnd } from "@/composer/ticket/editor-commands";
import { isInitialDocument } from "@/composer/ticket/signature-block";
import { ContentBoundary } from "@/design-system/content-boundary/ContentBoundary";
import { lazyWithRetry } from "@/foundation/react/lazy-with-retry";
import { AnalyticsPlacement } from "@/services/analytics/chats/chat-analytics.constants";
import { useGetReplySuggestionsAgent } from "@/services/copilot/internal-agents";
import { EnvironmentFlag, useEnvironmentFlag } from "@/services/flags/environment-flags.instance";
import { useInboxTicketsStore } from "@/stores/inbox-tickets/use-inbox-tickets-store";
import { useTicketReplySuggestionsStore } from "@/stores/reply-suggestions";
import { isCaretInSignature } from "../refinement/use-ticket-refinement";
import { TicketComposerBody } from "../TicketComposerBody";
import { useTicketComposer } from "../ticket-composer-context";
import { requestTicketSuggestion, ticketSuggestions } from "./ticket-reply-suggestions";

const TicketReplySuggestionPanel = lazyWithRetry(
  async () => (await import("./TicketReplySuggestionPanel")).TicketReplySuggestionPanel,
);

/** A ticket's message box, below the reply that was suggested for it. */
export function TicketMessageBoxWithSuggestions({ ticketID }: { ticketID: string }) {
  const editor = useSlateStatic();
  const composer = useTicketComposer();
  const suggestion = useTicketReplySuggestionsStore((state) => state.suggestions[ticketID]);
  const hasAgent = useGetReplySuggestionsAgent() !== undefined;
  // Any suggestion entry, even one that is still loading, turns this off, so the key handler's
  // first branch and its two suggestion branches never compete.
  const mayAsk = hasAgent && !suggestion && !composer.isPrivate && !composer.inlineRefinement.option;
  const isNodeEditor = useEnvironmentFlag(EnvironmentFlag.TicketsNodeEditor);

  function insert(isShortcut: boolean): void {
    // Checked here and not in the callers, because the shortcut and the panel's button both arrive
    // without having looked at the read-only state.
    if (!suggestion || !isSuggestionReady(suggestion) || composer.isReadOnly) return;
    // Signing can change the document, so it comes before any position is computed.
    composer.beginReply();
    const blocks = toEditableDocument(suggestion.response);
    // One history batch: a single undo takes back the insertion and the removal together, and
    // leaves earlier typing alone.
    HistoryEditor.withNewBatch(editor, () => {
      const isEmpty = isInitialDocument(editor.children);
      const end = getContentEnd(editor);
      // A reply that ends in block 3 gets the suggestion at 4; an untouched one gets it at 0.
      const at = isEmpty ? 0 : (end.path[0] ?? 0) + 1;
      Transforms.insertNodes(editor, blocks, { at: [at], select: true });
      // Two blocks inserted at 0 push the old first block to index 2, which is the one removed.
      if (isEmpty) Transforms.removeNodes(editor, { at: [blocks.length] });
    });
    focusEditor(editor);
    useInboxTicketsStore.getState().setRefinementState(ticketID, "success");
    // Only the node-based editor tells the shortcut from a click in its analytics.
    ticketSuggestions.markUsed(ticketID, suggestion.response, isShortcut && isNodeEditor);
  }

  function close(): void {
    ticketSuggestions.close(ticketID);
    focusEditor(editor);
  }

  // Not bound by `mayAsk`, which is false as long as there is a suggestion to retry.
  function retry(): void {
    focusEditor(editor);
    requestTicketSuggestion(ticketID, AnalyticsPlacement.POPOVER);
  }

  function handleKeyDown(event: KeyboardEvent): void {
    if (mayAsk && isSuggestionKey(event) && isInitialDocument(editor.children) && !isCaretInSignature(editor)) {
      requestTicketSuggestion(ticketID, AnalyticsPlacement.TOOLBAR, true);
    } else if (suggestion && event.key === "Escape") close();
    else if (claimsUseShortcut(suggestion) && event.key === "Enter" && (event.ctrlKey || event.metaKey)) insert(true);
    else return;
    // Reached only by a key that one of the branches took. That includes Ctrl+Enter or Cmd+Enter
    // when `insert` then refuses because the composer is read-only.
    event.preventDefault();
    event.stopPropagation();
  }

  return (
    <>
      {suggestion && (
        <ContentBoundary>
          <TicketReplySuggestionPanel
            suggestion={suggestion}
            hasPlainFooter={isNodeEditor}
            onUse={() => insert(false)}
            onClose={close}
            onRetry={retry}
          />
        </ContentBoundary>
      )}
      <TicketComposerBody offersSuggestion={mayAsk} onKeyDown={handleKeyDown} />
    </>
  );
}
