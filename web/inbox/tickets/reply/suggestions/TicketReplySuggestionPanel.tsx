/*
 * Draws a suggestion as a card whose height follows the room left in the ticket view. The composer
 * layout context supplies the measurements, and the shared panel state decides between the
 * collapsed and the expanded height.
 */
import { useContext, useEffect } from "react";
import { SuggestionCard } from "@/composer/reply-suggestions/SuggestionCard";
import { RenderedRichTextObject } from "@/conversation/ticket-text/RenderedRichTextObject";
import type { RichTextDocument } from "@/services/fernholt/tickets/rich-text.types";
import type { ReplySuggestion } from "@/stores/reply-suggestions";
import { MIN_THREAD_HEIGHT, TicketComposerLayoutContext } from "../layout/TicketComposerLayoutProvider";
import { expandSuggestionPanel, ticketSuggestions, useReplySuggestionPanel } from "./ticket-reply-suggestions";

const UNMEASURED_HEIGHT = 124;
const MIN_HEIGHT = 58;
const MAX_COLLAPSED_HEIGHT = 150;
/** The card's footer and borders, and the gaps around the composer. */
const SPACING = 42 + 24;

function useContentHeight(isExpanded: boolean): number {
  const layout = useContext(TicketComposerLayoutContext);
  // A zero counts as not measured yet. The footer's height isn't tested, so it may be zero.
  if (!layout?.ticketFeedHeight || !layout.ticketFeedHeaderHeight || !layout.messageBoxContainerHeight) {
    return UNMEASURED_HEIGHT;
  }
  const taken = MIN_THREAD_HEIGHT + layout.ticketFeedHeaderHeight + layout.ticketFeedFooterHeight;
  const free = layout.ticketFeedHeight - taken - layout.messageBoxContainerHeight;
  // With 300 free, the content gets 300 - 66 = 234 when expanded and 150 - 66 = 84 when collapsed.
  // With 100 free, 34 is raised to the minimum of 58.
  return Math.max(MIN_HEIGHT, (isExpanded ? free : Math.min(free, MAX_COLLAPSED_HEIGHT)) - SPACING);
}

interface TicketReplySuggestionPanelProps {
  suggestion: ReplySuggestion<RichTextDocument>;
  hasPlainFooter: boolean;
  onUse: () => void;
  onClose: () => void;
  onRetry: () => void;
}

export function TicketReplySuggestionPanel(props: TicketReplySuggestionPanelProps) {
  const { isLoading, response } = props.suggestion;
  const { isExpanded } = useReplySuggestionPanel();
  // A panel that was collapsed during loading opens again when loading ends.
  useEffect(() => {
    if (!isLoading) expandSuggestionPanel();
  }, [isLoading]);
  return (
    <SuggestionCard
      {...props}
      location="tickets"
      maxHeight={useContentHeight(isExpanded)}
      isCollapsed={!isExpanded}
      onMouseEnter={expandSuggestionPanel}
      onSourceClick={ticketSuggestions.trackSourceOpened}
    >
      <RenderedRichTextObject richTextObj={response} />
    </SuggestionCard>
  );
}
