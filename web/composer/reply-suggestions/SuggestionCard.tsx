/*
 * Chooses what to show for a suggestion: loading first, then an error, then the finished reply.
 * The footer of a finished reply holds its sources or, if there are none, a notice about the
 * missing knowledge. Adding a website is offered both by that notice and by an error that can't be
 * retried, through the same `addWebsite`.
 */
import { uniqBy } from "es-toolkit";
import type { ReactNode } from "react";
import { type ListedSource, SourcesList } from "@/conversation/sources/SourcesList";
import { modifierKeyLabel } from "@/foundation/keyboard/guard-shortcut-handler";
import type { AppLocation } from "@/foundation/paths/location";
import { ReplyKnowledgeStatus, type ReplySource } from "@/services/copilot/reply-suggestions.types";
import type { ReplySuggestion } from "@/stores/reply-suggestions";
import { isRetryable } from "./suggestion-flow";
import { KnowledgeNotice, ToolbarErrorMessage, ToolbarLoadingMessage, ToolbarMessage } from "./ToolbarMessage";
import { useAddWebsite } from "./use-add-website";

/** Warns of a reply that nothing backs up. */
const KNOWLEDGE_NOTICES: Partial<Record<ReplyKnowledgeStatus, string>> = {
  [ReplyKnowledgeStatus.NoSources]: "Written without knowledge sources",
  [ReplyKnowledgeStatus.NoMatches]: "No match in your knowledge sources",
};

/**
 * Translates the service's type names into those that `SourcesList` takes. `as const` keeps the
 * values as literals, which its type needs.
 */
const SOURCE_TYPES = {
  URL: "webpage",
  FILE: "file",
  ARTICLE: "article",
  QUESTION_ANSWER: "question_answer",
} as const;

/**
 * Keeps the first source for each id, so ids 1, 2, 1 give two entries and the later duplicate's
 * name is dropped. The id is also passed on as `sourceId`, and fields not named here go through
 * unchanged.
 */
const mapReplySources = (sources: readonly ReplySource[]): ListedSource[] =>
  uniqBy(sources, ({ id }) => id).map(({ type, document_id: documentId, ...source }) => ({
    ...source,
    type: SOURCE_TYPES[type],
    sourceId: source.id,
    documentId,
  }));

interface SuggestionCardProps {
  location: AppLocation;
  /**
   * The response type is left unknown because the card never reads the response; the caller
   * renders it as `children`.
   */
  suggestion: ReplySuggestion<unknown>;
  onUse: () => void;
  /**
   * Needed in all three states, unlike `onUse`, which matters only for a finished reply.
   */
  onClose: () => void;
  onRetry: () => void;
  /** Called when the user leaves to add a website that replies can draw on. */
  onAddSource?: () => void;
  onSourceClick: () => void;
  onMouseEnter?: () => void;
  maxHeight?: number;
  /**
   * Only forces the sources list shut; the card itself isn't told.
   */
  isCollapsed?: boolean;
  /** The footer never shortens its label, and opens the sources only on a click. */
  hasPlainFooter?: boolean;
  /** The rendered response. */
  children: ReactNode;
}

/** The card for each state of a suggestion, in chats and tickets alike. */
export function SuggestionCard({
  location,
  suggestion,
  onRetry,
  onAddSource,
  onSourceClick,
  isCollapsed,
  hasPlainFooter,
  ...card
}: SuggestionCardProps) {
  const { isLoading, error, knowledgeStatus } = suggestion;
  // Has to stay above the early returns, because hooks must run in the same order on every render.
  const addWebsite = useAddWebsite(location, onAddSource);
  // Wins over `error`, so a retry shows as loading even if the last error is still set.
  if (isLoading) return <ToolbarLoadingMessage onClose={card.onClose} />;
  if (error) {
    // The error has a single action, so it is either a retry or adding a website, never both.
    const canRetry = isRetryable(error);
    return (
      <ToolbarErrorMessage isRetryable={canRetry} onAction={canRetry ? onRetry : addWebsite} onClose={card.onClose} />
    );
  }

  const sources = mapReplySources(suggestion.sources);
  // Set only for the two statuses in `KNOWLEDGE_NOTICES`. Sources take the footer's place first,
  // so a notice is shown only when the list is empty.
  const notice = knowledgeStatus && KNOWLEDGE_NOTICES[knowledgeStatus];
  // `card` carries what was not picked out above, such as `onUse`, `maxHeight` and `children`, so
  // those have an effect only in this state.
  return (
    <ToolbarMessage
      {...card}
      shortcutKeys={[modifierKeyLabel(true), "Enter"]}
      hasCompactUseLabel={notice !== undefined && !hasPlainFooter}
      knowledgeStatus={
        sources.length > 0 ? (
          <SourcesList
            sources={sources}
            forceClose={isCollapsed}
            openOnHover={!hasPlainFooter}
            onSourceClick={onSourceClick}
          />
        ) : (
          notice && <KnowledgeNotice text={notice} onAddWebsite={addWebsite} />
        )
      }
    />
  );
}
