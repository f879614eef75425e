/*
 * Measures the feed, its header and footer, and the composer, and shares refs and heights through
 * one context. Components below attach the refs to their elements; a resize then updates a height
 * here, from which the composer's greatest height is worked out and handed back down.
 */
import { createContext, type ReactNode, useCallback, useContext, useMemo } from "react";
import { useElementHeight, useElementMinHeight } from "./use-element-height";

/** How much of the thread stays visible above the tallest composer. */
export const MIN_THREAD_HEIGHT = 58;

type ElementRef = (element: HTMLElement | null) => void;

/** The heights are in pixels, and 0 until measured. */
interface TicketComposerLayout {
  ticketMessageBoxContainerRef: ElementRef;
  ticketFeedRef: ElementRef;
  ticketFeedHeaderRef: ElementRef;
  ticketFeedFooterRef: ElementRef;
  messageBoxContainerHeight: number;
  ticketFeedHeight: number;
  ticketFeedHeaderHeight: number;
  ticketFeedFooterHeight: number;
  /**
   * Undefined until both the feed and its header have a height, so there is no limit to apply
   * before that.
   */
  messageBoxWrapperMaxHeight?: number;
}

/**
 * The default is null so that a missing provider can be told from one that hasn't measured yet.
 */
export const TicketComposerLayoutContext = createContext<TicketComposerLayout | null>(null);

export function useTicketComposerLayout(): TicketComposerLayout {
  const layout = useContext(TicketComposerLayoutContext);
  if (!layout) throw new Error("The ticket feed needs a TicketComposerLayoutProvider around it.");
  return layout;
}

/** Measures the ticket's conversation column, so that the composer can grow as far as there is room. */
export function TicketComposerLayoutProvider({ children }: { children: ReactNode }) {
  const { ref: ticketFeedRef, height: feed } = useElementHeight();
  const { ref: ticketFeedHeaderRef, height: header } = useElementHeight();
  const { ref: ticketFeedFooterRef, height: footer } = useElementHeight();
  const { ref: heightRef, height: composer } = useElementHeight();
  const { ref: minHeightRef, minHeight } = useElementMinHeight();

  // Two measurements share one element. The callback has to stay the same between renders: React
  // calls a changed ref with null and then with the element, which would set both values back to 0
  // each time.
  const ticketMessageBoxContainerRef = useCallback<ElementRef>(
    (element) => {
      heightRef(element);
      minHeightRef(element);
    },
    [heightRef, minHeightRef],
  );

  // A feed of 800 with a header of 60 and a footer of 40 leaves 800 - 60 - 40 - 58 = 642. In a
  // feed of 200 that would be 42, so the composer's own minimum height applies. The footer isn't
  // waited for, and counts as 0 while it is absent.
  const maxHeight = feed && header ? Math.max(feed - header - footer - MIN_THREAD_HEIGHT, minHeight) : undefined;
  // Without the memo, each render of the provider would make a new object and render every
  // consumer again.
  const layout = useMemo(
    () => ({
      ticketMessageBoxContainerRef,
      ticketFeedRef,
      ticketFeedHeaderRef,
      ticketFeedFooterRef,
      messageBoxContainerHeight: composer,
      ticketFeedHeight: feed,
      ticketFeedHeaderHeight: header,
      ticketFeedFooterHeight: footer,
      messageBoxWrapperMaxHeight: maxHeight,
    }),
    [
      ticketMessageBoxContainerRef,
      ticketFeedRef,
      ticketFeedHeaderRef,
      ticketFeedFooterRef,
      composer,
      feed,
      header,
      footer,
      maxHeight,
    ],
  );
  return <TicketComposerLayoutContext value={layout}>{children}</TicketComposerLayoutContext>;
}
